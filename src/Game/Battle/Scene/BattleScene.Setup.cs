using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

// How a battle begins: who fights and where, their pictures, the curtain.
public sealed partial class BattleScene
{
    const int FLAG_PARTY_MEMBER = 1100, FLAG_KEEPER_MET = 1041;
    const float QUEST_EFF_ZOOM_IN_TIME = 0.5f, QUEST_EFF_ZOOM_IN_RATE = 1.3f, QUEST_EFF_ZOOM_OUT_TIME = 0.3f, QUEST_EFF_WAIT_TIME = 3;

    AssetLoad<Texture>[] _portraits = [];
    AssetLoad<KeyframeData>[] _figures = [];
    ICommands? _fieldCommands;

    protected override void Created()
    {
        base.Created();
        State = BattleState.TURN_LOAD_SET;
        UIManager.Instance.SetEventSystemEnable(false);
    }

    void Load()
    {
        if (State == BattleState.TURN_LOAD_SET)
        {
            Load_Set();
            State = BattleState.TURN_LOAD_WAIT;
        }
        else if (Array.TrueForAll(_portraits, static x => x.Done) && Array.TrueForAll(_figures, static x => x.Done)
            && !UserCacheManager.Instance.BtlBG_CheckLoading())
        {
            TurnCreateUI();
            State = BattleState.TURN_INITIALIZE;
        }
    }

    void Load_Set()
    {
        var field = UserCacheManager.Instance;
        var (data, assets) = (LoadDataManager.Instance, Engine.Current.Assets);
        Show = new TurnPresentation(this);
        Rules = new BattleRules(Show, Engine.Current.Random, new Encounter
        {
            Row = field.m_enc_table_index,
            StageElement = (eElement)field.m_enc_stage_element,
            RogueBoss = field.m_enc_rogue_boss,
            GoldSpecial = field.m_enc_sp_gold,
            KeeperSpecial = field.m_enc_sp_keeper,
            GoldDamage = field.m_enc_sp_gold_dmg,
        });
        Rules.Join(LineUp(field));
        _fieldCommands = Rules.Scripts[CommandFamily.Battle]!;
        Rules.Scripts.Plug(CommandFamily.Battle, CommandFamily.Data, new BattleShowCommands(this, new BattleCommands(Rules, _fieldCommands)));
        // Scripts of the battle ask who takes part.
        for (var id = 0; id < CHARA_MAX; id++)
            Rules.Scripts.Flags[FLAG_PARTY_MEMBER + id] = Array.Exists(Rules.m_player_datas, member => member.m_self_id == id);
        if (field.m_enc_sp_keeper)
            Rules.Scripts.Flags[FLAG_KEEPER_MET] = true;

        _portraits = [.. Rules.m_player_datas.Select(member => assets.Load<Texture>($"Texture_btl_char_{member.m_self_id:00}"))];
        _figures = [.. Rules.m_enemy_datas.Select(enemy =>
            assets.Load<KeyframeData>("Effects_Enemy_" + data.m_enemy_s[enemy.m_self_id, ENEMY_S_EFFECT]))];
        field.PartyUtilXml_Load();
        // The specials are met anywhere, and fight where they were met.
        var place = (field.m_enc_sp_gold || field.m_enc_sp_keeper) && field.m_enc_btl_bg_id != -1 ? field.m_enc_btl_bg_id : Rules.Encounter.Row;
        field.BtlBG_Load(data.m_enc_tbl_i[place, ENC_TBL_I_BG_ID]);
    }

    /// <summary>The same enemies as before for who tries again; else whoever comes.</summary>
    int[] LineUp(UserCacheManager field)
    {
        if (field.m_enc_enemy_id_use)
        {
            field.m_enc_enemy_id_use = false;
            return field.m_enc_enemy_ids;
        }
        var save = SaveDataManager.Instance;
        int[] ids = save.Rogue_CheckEnable() && field.m_enc_rogue_boss
            ? [.. Enumerable.Range(0, ENC_TBL_ENEMY_LENGTH).Select(save.Rogue_GetBossID)]
            : LoadDataManager.Instance.Enc_Tbl_GetEnemyIDs(field.m_enc_table_index, Engine.Current.Random);
        ids.CopyTo(field.m_enc_enemy_ids, 0);
        return ids;
    }

    void TurnCreateUI()
    {
        View = new BattleView(Object, Settings, Speed);
        View.BG_Set(UserCacheManager.Instance.BtlBG_Get());
        Numbers = Object.Add(new BattleNumberCreator { Space = View.Over });
        Labels = new ActionLabels(View, Settings, Queue);
        var (party, enemies) = (Rules.m_player_datas, Rules.m_enemy_datas);
        m_player_uis = [.. party.Select((member, i) => new PlayerUIController(View, Settings, member, _portraits[i].Result,
            PartyMiddle + (i - (party.Length - 1) / 2f) * PlayerUIController.Pitch))];
        m_enemy_uis = [.. enemies.Select((enemy, i) => new EnemyUIController(View, enemy, _figures[i].Result, enemies.Length))];
        Order = View.Hud.Box("order").Object.Add(new OrderUIController(this));
        Header = new HeaderMes(View.Hud);
        Options = new BattleOptions(this);
        Commands = new CommandPhase(this);
        SpriteEffectManager.Instance.Told += Show.Tell;
        (_portraits, _figures) = ([], []);
    }

    /// <summary>Left of the commands.</summary>
    const float PartyMiddle = -232;

    void TurnInitialize()
    {
        AudioManager.Instance.SE_SetMuteRoot(false);
        foreach (var member in m_player_uis)
            member.Sunk = BelowTheScreen;
        foreach (var enemy in m_enemy_uis)
        {
            enemy.Figure?.SetPlaySpeed(Speed.EnemyPlaySpeed);
            enemy.Figure?.PlayWaiting();
            if (enemy.Fighter.m_now_alive)
                Rules.Data.Enemy_ReleaseMonsterAlbum(enemy.Fighter.m_self_id);
            else
            {
                enemy.Alpha = 0;
                enemy.Figure?.SetAlpha(0);
            }
        }
        EnemyUI_RequestOrder(-1);
        View.m_group_enemy.Alpha = 0;
        View.Pinch.Aim(zoom: Settings.InitZoomRate);
        View.Pinch.UpdatePinch(1);

        var speed = Speed.GetBtlSpeed();
        MoveView(Settings.InitZoomTime * speed, zoom: 1);
        var open = false;
        Queue.Until(() => open || !FadeManager.Instance.CheckNowFadeProc(),
            () => FadeManager.Instance.FadeIn(0.6f * speed, () => open = true, Color.Black));
        Queue.Over(0.2f * speed, alpha => View.m_group_enemy.Alpha = alpha);
        RequestTurnChange(QuestEnemy != null ? BattleState.TURN_QUEST_EFF_INIT : BattleState.TURN_COMMAND_INIT);
    }

    /// <summary>How far below its place the party waits for the curtain.</summary>
    public const float BelowTheScreen = 700;

    EnemyUIController? QuestEnemy => Array.Find(m_enemy_uis, enemy => Rules.Data.m_enemy_b[enemy.Fighter.m_self_id, ENEMY_B_QUEST]);

    void QuestEff_Proc_Init()
    {
        if (QuestEnemy is not { Figure: not null } enemy)
        {
            RequestTurnChange(BattleState.TURN_COMMAND_INIT);
            return;
        }
        var middle = enemy.GetEffectCreatePosition(Rules.Random, scattered: false);
        MoveView(QUEST_EFF_ZOOM_IN_TIME, View.FromMiddle(new Vector2(middle.X, middle.Y)), QUEST_EFF_ZOOM_IN_RATE);
        Queue.Over(QUEST_EFF_ZOOM_IN_TIME, rate => View.BG_Light = 1 - rate / 2);
        RequestTurnChange(BattleState.TURN_QUEST_EFF_AFTER);
    }

    void QuestEff_Proc_After()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_QUEST_ENEMY);
        var enemy = QuestEnemy!;
        Queue.Over(QUEST_EFF_WAIT_TIME, rate => enemy.ShowQuestSign(rate * QUEST_EFF_WAIT_TIME, rate < 1), next: false);
        MoveView(QUEST_EFF_ZOOM_OUT_TIME, zoom: 1);
        Queue.Over(QUEST_EFF_ZOOM_OUT_TIME, rate => View.BG_Light = 0.5f + rate / 2);
        RequestTurnChange(BattleState.TURN_COMMAND_INIT);
    }
}
