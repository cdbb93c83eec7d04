using System.Collections;
using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

// The people of the map, and what scripts do with them by their ids. An id that finds no person makes an operation do nothing.
public sealed partial class CharacterManager
{
    /// <summary>For the operations that allow it, any id below 0 means every person.</summary>
    public const int AllPeople = -1;

    readonly List<NPCController> m_npc_list = [];

    public IReadOnlyList<NPCController> People => m_npc_list;

    public void NPC_Entry(NPCController person) => m_npc_list.Add(person);
    public void NPC_Remove(NPCController person) => m_npc_list.Remove(person);

    /// <summary>The place in <see cref="People"/> of the first person with an id; -1 when there is none.</summary>
    public int NPC_SearchID(int id)
    {
        for (var i = 0; i < m_npc_list.Count; i++)
            if (m_npc_list[i].Alive && m_npc_list[i].GetID() == id)
                return i;
        return -1;
    }

    public NPCController? NPC_GetCtrl(int id) => NPC_SearchID(id) is var at and >= 0 ? m_npc_list[at] : null;
    public Chara_GraphicInterface? NPC_GetAnimCtrl(int id) => NPC_GetCtrl(id)?.Anim_GetCtrl();
    public Rect NPC_GetCollRect(int id) => NPC_GetCtrl(id)?.Coll_GetRect() ?? NPCController.Nowhere;
    public (Texture? Texture, Rect Uv) NPC_GetRawImageData(int id, int module) => NPC_GetAnimCtrl(id)?.GetRawImageData(module) ?? default;

    /// <param name="stageOnly">For the staged scene that runs, and no longer.</param>
    public void NPC_SetActive(int id, bool active, bool stageOnly = false) => ForEach(id, person => person.SetActive(active, stageOnly));
    public void Npc_SetImageActive(int id, bool active) => ForEach(id, person => person.Anim_GetCtrl().SetViewActive(active));
    public void NPC_Stop(int id) => ForEach(id, static person => person.Move_Stop());
    public void Npc_SetAutoCancel(int id, bool cancel) => ForEach(id, person => person.Move_SetAutoCancel(cancel));
    /// <inheritdoc cref="NPC_SetActive"/>
    public void Npc_SetCollProc(int id, bool active, bool stageOnly = false) =>
        ForEach(id, person => person.Coll_SetProcActive(active, stageOnly));

    public void Npc_SetPosition(int id, int x, int y) => NPC_GetCtrl(id)?.Move_SetPosition(Util_Game.ConvertGridToMapCoordinate(x, y));

    public void Npc_SetPositionAtNpcPosition(int id, int targetId)
    {
        if (NPC_GetCtrl(targetId) is { } target)
            NPC_GetCtrl(id)?.Move_SetPosition(target.Place);
    }

    /// <summary>The person walks straight to a chip; with a facing, looking that way all along.</summary>
    public void Npc_SetMoveToPosition(int id, int x, int y, ePlayDir? facing) =>
        NPC_GetCtrl(id)?.Move_SetTargetPosition(Util_Game.ConvertGridToMapCoordinate(x, y), facing);

    public void Npc_SetMoveToDirection(int id, ePlayDir direction, int chips, ePlayDir? facing)
    {
        if (NPC_GetCtrl(id) is { } person)
            person.Move_SetTargetPosition(person.Place + direction.GetVector() * chips * Util_Game.MAP_CHIP_SIZE_UNIT, facing);
    }

    public bool Npc_MoveWait(int id) => NPC_GetCtrl(id)?.Move_CheckMoving() == true;
    public void NPC_SetMoveSpeed(int id, float speed) => NPC_GetCtrl(id)?.Move_SetSpeed(speed);
    public void Npc_SetDirection(int id, ePlayDir direction) => NPC_GetCtrl(id)?.Anim_SetDirection(direction.GetVector());

    /// <summary>Turns a person to the leader (kind 0) or to another person. A sheet of four directions prefers up and down.</summary>
    public void Npc_SetDirectionToChara(int id, int targetKind, int targetId)
    {
        if (NPC_GetCtrl(id) is not { } person || GetCharacterObject(targetKind, targetId) is not { } target)
            return;
        var way = target.Position.AsVector2() - person.Place;
        if (person.Anim_GetCtrl().CheckFourDirections())
            way = MathF.Abs(way.Y) >= MathF.Abs(way.X) ? new Vector2(0, way.Y > 0 ? 1 : -1) : new Vector2(way.X, 0);
        person.Anim_SetDirection(way);
    }

    public void Npc_SetAnimSpeed(int id, float speed) => NPC_GetAnimCtrl(id)?.SetAnimationSpeed(speed);
    public void Npc_ShiftSprite(int id, Vector2 shift) => NPC_GetCtrl(id)?.Anim_DisplaceDrawPos(shift);

    public void NPC_SetEmoXml(int id, int sheet, int emotion) =>
        (NPC_GetAnimCtrl(id) as Chara_Xml)?.Anim_SetEmoXml(UserCacheManager.Instance.EmoXml_GetXml(sheet), emotion);

    /// <summary>A routine that loads the picture of a row of NPC_RES and then puts a person with it on the map.</summary>
    public IEnumerator NPC_Create(int id, int row, int x, int y, int actionIndex, bool evtAfterDestroy)
    {
        var looks = new MapData_NPC_Anim
        {
            m_view_type = (eNPC_AnimType)Tables.m_npc_res_s[row, NPC_RES_S_TYPE],
            m_res_name = Tables.m_npc_res_text[row],
            m_action_index = actionIndex,
            m_play_speed = Tables.m_npc_res_f[row, NPC_RES_F_SPEED],
        };
        var scale = new Vector2(Tables.m_npc_res_f[row, NPC_RES_F_SCALE_X], Tables.m_npc_res_f[row, NPC_RES_F_SCALE_Y]);
        var load = new PersonPictureLoad(looks);
        while (load.Waiting)
            yield return null;
        if (load.Result is { } picture && Space.ActiveInTree)
            AddPerson(MapDataNPC.CreateNewDataDuringPlayMode(id, x, y, scale, looks), picture, evtAfterDestroy);
    }

    /// <summary>Puts the person of a record on the map, with the trigger that it carries.</summary>
    public NPCController AddPerson(MapDataNPC data, PersonPicture picture, bool evtAfterDestroy = false)
    {
        var person = Space.Add($"Person {data.m_self_id}").Add<NPCController>();
        person.Register(data, picture, evtAfterDestroy);
        if (data.m_event_data is { } carried)
            person.Object.Add<EventController>().Register(carried, person);
        return person;
    }

    /// <summary>The people who came for a staged scene go with it.</summary>
    public void NPC_EventAfter()
    {
        foreach (var person in m_npc_list)
            if (person.GetEventAfterDestroy())
                person.Object.Destroy();
    }

    /// <summary>Whether some of those are still listed: they leave at the end of the frame.</summary>
    public bool NPC_DeletedUntilWait() => m_npc_list.Exists(static person => !person.Alive);

    /// <summary>On a floor of the tower: the stairs, or the guard on them while unbeaten. Flags tell the floor's scripts which.</summary>
    public void NPC_SetRogueLikeActiveON()
    {
        var (save, flags) = (SaveDataManager.Instance, EventManager.Instance.Flags);
        var guarded = save.Rogue_CheckBoss() && save.Rogue_AliveBoss();
        foreach (var person in m_npc_list)
            person.SetActive(person.GetID() switch
            {
                SaveDataManager.ROGUE_NPC_ID_EXIT => !guarded,
                SaveDataManager.ROGUE_NPC_ID_BOSS => guarded,
                _ => true,
            });
        flags[ConstantName.FLAG_ROGUE_EXIT] = !guarded;
        flags[ConstantName.FLAG_ROGUE_BOSS_ALIVE] = guarded;
        flags[ConstantName.FLAG_ROGUE_BOSS_DEAD] &= save.Rogue_CheckBoss();
    }

    public static void NPC_SetRogueBossDeadAfter()
    {
        if (SaveDataManager.Instance.Rogue_CheckBoss())
            SaveDataManager.Instance.Rogue_SetBossDead();
    }

    void ForEach(int id, Action<NPCController> change)
    {
        if (id < 0)
            m_npc_list.ForEach(change);
        else if (NPC_GetCtrl(id) is { } person)
            change(person);
    }
}
