namespace Fernway.Scenario;

/// <summary>What scripts can do with the people of a map, and the scenes that they play there.</summary>
sealed class CharacterCommands(StagedScene scene) : ICommands
{
    readonly Dictionary<EventSlot, WalkWait> _walks = [];
    PersonCreation? _creation;

    static CharacterManager People => CharacterManager.Instance;

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.C_INPUT_ENABLE: scene.AllowInput(); return false;
            case Command.C_INPUT_DISABLE: scene.StopInput(); return false;
            case Command.C_INPUT_DISABLE_KEEP: scene.KeepInputStopped(); return false;
            case Command.C_EVENT_INIT: scene.Begin(); return true;
            case Command.C_EVENT_INIT_WAIT: return slot.WaitWhile(scene.Changes || People.NPC_DeletedUntilWait());
            case Command.C_EVENT_START: scene.Raise(); return true;
            case Command.C_EVENT_START_WAIT: return slot.WaitWhile(scene.Changes);
            case Command.C_EVENT_AFTER: scene.Lower(); return true;
            case Command.C_EVENT_AFTER_WAIT: return slot.WaitWhile(scene.Changes || scene.PartyIsDressing);
            case Command.C_EVENT_END: scene.End(); return true;
            case Command.C_EVENT_END_WAIT: return slot.WaitWhile(scene.Changes);
            case Command.C_EVENT_END_NOW: scene.EndNow(); return false;
            case Command.C_TRACK_PLAYER: People.EffectTarget = null; return false;
            case Command.C_TRACK_MAIN_NPC: People.EffectTarget = People.NPC_Search(StagedScene.CHARA_MAIN_NPC_ID)?.Object; return false;
            case Command.C_TRACK_NPC: People.EffectTarget = People.NPC_Search(slot.ReadShort())?.Object; return false;
            case Command.C_CREATE:
                _creation = new PersonCreation(slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort());
                return false;
            case Command.C_CREATE_WAIT: return slot.WaitWhile(_creation is { } wanted && !wanted.Finish());
            case Command.C_SHOW_LIST or Command.C_HIDE_LIST or Command.C_IMAGE_ON_LIST or Command.C_IMAGE_OFF_LIST:
                foreach (var id in slot.ReadList())
                    Switch(id, command);
                return false;
            case Command.C_SHOW or Command.C_HIDE or Command.C_IMAGE_ON or Command.C_IMAGE_OFF or Command.C_STOP
                or Command.C_AUTO_ON or Command.C_AUTO_OFF or Command.C_COLL_ON or Command.C_COLL_OFF:
                Switch(slot.ReadShort(), command);
                return false;
            case >= Command.C_POS and <= Command.C_ANIM_WAIT when People.NPC_Search(slot.PeekShort()) is { } person:
                slot.ReadShort();
                return Direct(person, slot, command);
            default:
                return slot.PassOver(command);
        }
    }

    static void Switch(int id, Command command)
    {
        foreach (var person in People.NPC_Select(id))
            switch (command)
            {
                case Command.C_SHOW or Command.C_SHOW_LIST: person.IsActive = true; break;
                case Command.C_HIDE or Command.C_HIDE_LIST: person.IsActive = false; break;
                case Command.C_IMAGE_ON or Command.C_IMAGE_ON_LIST: person.Graphic.ViewActive = true; break;
                case Command.C_IMAGE_OFF or Command.C_IMAGE_OFF_LIST: person.Graphic.ViewActive = false; break;
                case Command.C_STOP: person.Move_Stop(); break;
                case Command.C_AUTO_ON or Command.C_AUTO_OFF: person.AutoMoveSuspended = command == Command.C_AUTO_OFF; break;
                default: person.Collides = command == Command.C_COLL_ON; break;
            }
    }

    bool Direct(NPCController person, EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.C_MOVE: person.Move_SetTargetPosition(slot.ReadPlace()); return true;
            case Command.C_MOVE_FIX: person.Move_SetTargetPosition(slot.ReadPlace(), slot.ReadDirection()); return true;
            case Command.C_MOVE_DIR: person.Move_SetTargetPosition(person.Place + slot.ReadWay()); return true;
            case Command.C_MOVE_DIR_FIX: person.Move_SetTargetPosition(person.Place + slot.ReadWay(), slot.ReadDirection()); return true;
            case Command.C_MOVE_WAIT: return slot.WaitWhile(StillWalks(slot, person));
            case Command.C_ANIM_WAIT: return slot.WaitWhile(person.Graphic.Ctrl!.PlayCount < slot.ReadShort());

            case Command.C_POS: person.Move_SetPosition(slot.ReadPlace()); break;
            case Command.C_DIR: person.Anim_SetDirection(slot.ReadDirection().GetVector()); break;
            case Command.C_DIR_PLAYER: person.LookAt(People.Leader!.Place); break;
            case Command.C_SPEED: person.Speed = slot.ReadHundredths(); break;
            case Command.C_ANIM_SPEED: person.Graphic.AnimationSpeed = slot.ReadHundredths(); break;
            case Command.C_EMO_END: person.Graphic.RevertPrevXml(); break;
            case Command.C_EMO:
                var (feelings, feeling) = (slot.ReadShort(), slot.ReadShort());
                person.Graphic.SetEmoXml(UserCacheManager.Instance.EmoXml_GetXml(feelings), feeling);
                break;
            case Command.C_SHIFT:
                var shift = slot.ReadShift();
                person.Graphic.SetChildObjectPosition(shift.X, shift.Y);
                break;
            case Command.C_POS_NPC or Command.C_DIR_NPC:
                if (People.NPC_Search(slot.ReadShort()) is not { } other)
                    break;
                if (command == Command.C_POS_NPC)
                    person.Move_SetPosition(other.Place);
                else
                    person.LookAt(other.Place);
                break;
        }
        return false;
    }

    bool StillWalks(EventSlot slot, NPCController person)
    {
        if (!_walks.TryGetValue(slot, out var wait) || wait.Person != person)
            _walks[slot] = wait = new WalkWait(person);
        if (wait.StillWalks())
            return true;
        _walks.Remove(slot);
        return false;
    }
}
