/*
 * Opens a battle as a chain of states, from loading the party's pictures to the first command
 * phase. Each step either waits for what an earlier one started or does its work and sets the next
 * state. The loads are kept in m_player_sprites and m_enemy_effs_obj between the step that starts
 * them and the one that uses their results. The rules are created before the view, because the
 * fighters' pictures are built from the fighters in the rules. A quest enemy adds two steps that
 * zoom in on it before commands begin.
 */
using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

// How a battle begins: the fighters and the place, their pictures, the opening.
public sealed partial class BattleScene
{
    /// <summary>Multiplied by the speed factor.</summary>
    const float INIT_FADE_OUT_TIME = 0.2f, ENEMY_UI_FADE_IN_TIME = 0.2f;

    /// <summary>
    /// Used as they are, without the speed factor. The two BF_COLOR values are levels of grey for
    /// the backdrop: 0.5 dims it by half and 1 restores it.
    /// </summary>
    const float QUEST_EFF_ZOOM_IN_TIME = 0.5f, QUEST_EFF_ZOOM_IN_RATE = 1.3f, QUEST_EFF_BF_COLOR_INT = 0.5f, QUEST_EFF_WAIT_TIME = 3,
        QUEST_EFF_ZOOM_OUT_TIME = 0.3f, QUEST_EFF_ZOOM_OUT_RATE = 1, QUEST_EFF_BF_COLOR_OUT = 1;

    /// <summary>
    /// In party order, so that the index of a member also finds its picture.
    /// </summary>
    AssetLoad<Texture>[] m_player_sprites = [];
    /// <summary>
    /// In the order of the enemies' places; emptied once the figures are made.
    /// </summary>
    AssetLoad<KeyframeData>[] m_enemy_effs_obj = [];
    /// <summary>
    /// The handler that the Battle family had before CreateRules plugged in the battle's own.
    /// </summary>
    ICommands? _fieldCommands;

    /// <summary>
    /// The first enemy whose table row marks it as a quest enemy, or null. It is searched anew on
    /// each use and needs both Rules and m_enemy_uis.
    /// </summary>
    EnemyUIController? QuestEnemy => Array.Find(m_enemy_uis, enemy => Rules.Data.m_enemy_b[enemy.Fighter.m_self_id, ENEMY_B_QUEST]);

    /// <summary>The asset key of an effect that the enemy table names.</summary>
    public static string Effect_GetPath(string name) =>
        name.StartsWith("enemy_", StringComparison.Ordinal)
            ? SpriteEffectManager.GetLoadPath_AtEnemy(name)
            : SpriteEffectManager.GetLoadPath(name);

    /// <summary>
    /// The order matters: the pictures loaded from these ids are later matched to the party by
    /// index.
    /// </summary>
    static int[] PartyIds(SaveDataManager save) =>
        [.. Enumerable.Range(0, save.Party_GetCount()).Select(i => save.Party_GetCharacterIDAtOrder(i))];

    protected override void Created()
    {
        base.Created();
        State = BattleState.TURN_LOAD_SET;
        UIManager.Instance.SetEventSystemEnable(false);
        // Scripts of the battle ask these flags which characters take part, and use the rest of the block as they like.
        var (flags, party) = (EventManager.Instance.Flags, PartyIds(SaveDataManager.Instance));
        // The whole block is written, the end excluded, so values from an earlier battle are
        // cleared. A member with id 3 sets the flag FLAG_BTL_PLAYER_ENTRY + 3.
        for (var flag = ConstantName.FLAG_BTL_START; flag < ConstantName.FLAG_BTL_END; flag++)
            flags[flag] = party.Contains(flag - ConstantName.FLAG_BTL_PLAYER_ENTRY);
    }

    void Load_Set()
    {
        // This starts the loads without waiting for them. The id is padded to two digits: 3 asks
        // for Texture_btl_char_03.
        m_player_sprites = [.. PartyIds(SaveDataManager.Instance)
            .Select(id => Engine.Current.Assets.Load<Texture>($"Texture_btl_char_{id:00}"))];
        UserCacheManager.Instance.PartyUtilXml_Load();
        State = BattleState.TURN_LOAD_WAIT;
    }

    void Load_Wait()
    {
        // While a load is open the state stays as it is, and the check is made again. TurnCreateUI
        // reads the results without asking whether they are done, so it must not be reached
        // earlier.
        if (Array.TrueForAll(m_player_sprites, static load => load.Done))
            State = BattleState.TURN_CREATE_UI;
    }

    /// <summary>
    /// Builds the battle in order of need: backdrop load, rules, enemy effects, view, and then the
    /// controllers that use them.
    /// </summary>
    void TurnCreateUI()
    {
        var (field, data) = (UserCacheManager.Instance, LoadDataManager.Instance);
        UIManager.Instance.SetEventSystemEnable(false);
        if (field.m_enc_sp_keeper)
            EventManager.Instance.Flags[ConstantName.FLAG_BTL_KEEPER_AFTER] = true;
        // The specials are met anywhere, and fight where they were met.
        var special = field.m_enc_sp_gold || field.m_enc_sp_keeper;
        // For a special with a place of its own, that row of the encounter table gives the
        // backdrop; -1 means it has none, and the row of the encounter is used as in ordinary
        // battles.
        var place = special && field.m_enc_btl_bg_id != -1 ? field.m_enc_btl_bg_id : field.m_enc_table_index;
        field.BtlBG_Load(data.m_enc_tbl_i[place, ENC_TBL_I_BG_ID]);
        // Has to come before everything below, which reads Rules or Show.
        CreateRules(field);
        var (party, enemies) = (Rules.m_player_datas, Rules.m_enemy_datas);
        // These loads are started here and awaited in Turn_EnemyEffLoadWait, so the controllers
        // below are made without their figures.
        m_enemy_effs_obj = [.. enemies.Select(enemy =>
            Engine.Current.Assets.Load<KeyframeData>(Effect_GetPath(data.m_enemy_s[enemy.m_self_id, ENEMY_S_EFFECT])))];

        View = new BattleView(Object, m_self, Speed);
        m_number_ctrl = Object.Add(new BattleNumberCreator(View.m_ac_view_space));
        // Pairs members and pictures by index, which relies on the rules keeping the party in the
        // order of PartyIds.
        m_player_uis = [.. party.Select((member, i) => new PlayerUIController(this, member, m_player_sprites[i].Result, party.Length))];
        m_enemy_uis = [.. enemies.Select(enemy => new EnemyUIController(View, enemy, enemies.Length))];
        m_order_ui_ctrl = View.Hud.Box("order").Object.Add(new OrderUIController(this));
        Options = new BattleOptions(this);
        Commands = new CommandPhase(this);
        SpriteEffectManager.Instance.Told += Show.Tell;
        RequestTurnChange(BattleState.TURN_ENEMY_EFF_LOAD_WAIT);
    }

    void CreateRules(UserCacheManager field)
    {
        // The presentation comes first because the rules take it as their stage.
        Show = new TurnPresentation(this);
        Rules = new BattleRules(Show, Engine.Current.Random, new Encounter
        {
            Row = field.m_enc_table_index,
            StageElement = field.m_enc_stage_element,
            RogueBoss = field.m_enc_rogue_boss,
            GoldSpecial = field.m_enc_sp_gold,
            KeeperSpecial = field.m_enc_sp_keeper,
            GoldDamage = field.m_enc_sp_gold_dmg,
        });
        Rules.Join(LineUp(field));
        // The old handler must be fetched before Plug puts another in its place. The new one wraps
        // it twice: BattleShowCommands around BattleCommands around the old handler.
        _fieldCommands = Rules.Scripts[CommandFamily.Battle]!;
        var commands = new BattleShowCommands(this, new BattleCommands(Rules, _fieldCommands));
        Rules.Scripts.Plug(CommandFamily.Battle, CommandFamily.Data, commands);
    }

    /// <summary>The enemies' ids by place: those of the last battle for a retry, else newly drawn ones.</summary>
    static int[] LineUp(UserCacheManager field)
    {
        if (field.m_enc_enemy_id_use)
        {
            // The request holds for one battle; left set, it would bring the same enemies back in
            // the next one too.
            field.m_enc_enemy_id_use = false;
            return field.m_enc_enemy_ids;
        }
        var save = SaveDataManager.Instance;
        // A boss in the tower takes its ids from the climb's save data, one for each place;
        // otherwise the encounter table draws them.
        int[] ids = save.Rogue_CheckEnable() && field.m_enc_rogue_boss
            ? [.. Enumerable.Range(0, ENC_TBL_ENEMY_LENGTH).Select(save.Rogue_GetBossID)]
            : LoadDataManager.Instance.Enc_Tbl_GetEnemyIDs(field.m_enc_table_index, Engine.Current.Random);
        // Remembers the draw for a retry. CopyTo throws if the remembered array is shorter than
        // the drawn one.
        ids.CopyTo(field.m_enc_enemy_ids, 0);
        return ids;
    }

    void Turn_EnemyEffLoadWait()
    {
        // Both the enemies' effects and the backdrop must have arrived; until then the state is
        // kept and this is asked again.
        if (!Array.TrueForAll(m_enemy_effs_obj, static load => load.Done) || UserCacheManager.Instance.BtlBG_CheckLoading())
            return;
        var picture = BG_GetImg();
        picture.Texture = UserCacheManager.Instance.BtlBG_Get();
        // White shows the texture in its own colours; without a texture the area is plain black.
        picture.Color = picture.Texture == null ? Color.Black : Color.White;
        RequestTurnChange(BattleState.TURN_INITIALIZE);
    }

    /// <summary>
    /// Creates the enemies' figures, sets the view to its starting zoom and queues the opening
    /// fades.
    /// </summary>
    void TurnInitialize()
    {
        AudioManager.Instance.SE_SetMuteRoot(false);
        foreach (var enemy in m_enemy_uis)
        {
            enemy.CreateFigure(View, m_enemy_effs_obj[enemy.Fighter.m_ctrl_index].Result);
            // Enemies alive at the start are entered in the album; the others are faded out in no
            // time, so they aren't seen.
            if (enemy.Fighter.m_now_alive)
                Rules.Data.Enemy_ReleaseMonsterAlbum(enemy.Fighter.m_self_id);
            else
                FadeEnemy(enemy, 0, seconds: 0);
        }
        // A second loop, because each enemy is given the whole array and by now all figures have
        // been created.
        foreach (var enemy in m_enemy_uis)
            enemy.WidenTapArea(m_enemy_uis);
        m_enemy_effs_obj = [];
        EnemyUI_RequestOrder(-1);
        // Hidden first, so that the queued fade below can bring the enemies in from nothing.
        View.m_group_enemy.Alpha = 0;
        var pinch = View.m_pinch_ctrl;
        pinch.SetCenterPositionAtView(m_self.DefaultZoomCenterViewPort);
        pinch.SetZoomRate(m_self.InitZoomRate);
        pinch.UpdatePinch(1);

        var speed = Speed.GetBtlSpeed();
        // The view was set to InitZoomRate above and travels from there to a zoom of 1.
        MoveView(m_self.InitZoomTime * speed, zoom: 1);
        QueueFade(ended => FadeManager.Instance.FadeIn(INIT_FADE_OUT_TIME * speed, ended, Color.Black));
        Queue.Over(ENEMY_UI_FADE_IN_TIME * speed, alpha => View.m_group_enemy.Alpha = alpha);
        RequestTurnChange(QuestEnemy != null ? BattleState.TURN_QUEST_EFF_INIT : BattleState.TURN_COMMAND_INIT);
    }

    void QuestEff_Proc_Init()
    {
        // The state is requested for any quest enemy, but without a figure there is nothing to
        // zoom in on, so the show is skipped.
        if (QuestEnemy is not { Figure: not null } enemy)
        {
            RequestTurnChange(BattleState.TURN_COMMAND_INIT);
            return;
        }
        var middle = enemy.GetEffectCreatePosition();
        MoveView(QUEST_EFF_ZOOM_IN_TIME, new Vector2(middle.X, middle.Y), QUEST_EFF_ZOOM_IN_RATE);
        FadeBackdrop(QUEST_EFF_BF_COLOR_INT, QUEST_EFF_ZOOM_IN_TIME);
        RequestTurnChange(BattleState.TURN_QUEST_EFF_AFTER);
    }

    void QuestEff_Proc_After()
    {
        // Not null here, since QuestEff_Proc_Init requests this state after it has found the
        // enemy.
        var enemy = QuestEnemy!;
        // Turns the rate back into seconds: 0.5 of 3 seconds is 1.5. The second argument becomes
        // false at the end, when the rate reaches 1.
        Queue.Over(QUEST_EFF_WAIT_TIME, rate => enemy.QuestEffProc(rate * QUEST_EFF_WAIT_TIME, rate < 1), next: false);
        MoveView(QUEST_EFF_ZOOM_OUT_TIME, zoom: QUEST_EFF_ZOOM_OUT_RATE);
        FadeBackdrop(QUEST_EFF_BF_COLOR_OUT, QUEST_EFF_ZOOM_OUT_TIME);
        // Later zooms turn about the middle again.
        Queue.Wait(QUEST_EFF_ZOOM_OUT_TIME);
        // Queued behind the wait, so that the centre doesn't move while the zoom out is still
        // running.
        Queue.Do(() => View.m_pinch_ctrl.SetCenterPositionAtView(m_self.DefaultZoomCenterViewPort));
        AudioManager.Instance.SE_Play(ConstantName.SE_QUEST_ENEMY);
        RequestTurnChange(BattleState.TURN_COMMAND_INIT);
    }

    /// <summary>
    /// Moves the backdrop to a level of grey: from 1 to 0.5, half of the time gives 0.75.
    /// </summary>
    void FadeBackdrop(float to, float seconds)
    {
        // Filled in by begin rather than when the fade is queued, as an earlier fade may still
        // change the colour until then. Reading red alone is enough for a grey.
        var from = 0f;
        Queue.Over(seconds, rate =>
        {
            var light = float.Lerp(from, to, rate);
            BG_GetImg().Color = new Color(light, light, light);
        }, begin: () => from = BG_GetImg().Color.R);
    }
}
