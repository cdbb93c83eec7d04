/*
 * Runs script commands against their handlers in a played game and compares the bytes each one
 * reads with the operands it declares. The first test takes the commands of a range of families,
 * shares one game among those that leave the place intact, and sends each through RunAlone with
 * bytes from Encode. The second plays a script that takes controls, people and camera and then
 * fails, and looks at what the player has afterwards.
 */
using System.Numerics;
using static Fernway.Script.EventNames;

namespace Fernway.Tests.Scenario;

/// <summary>The list of commands against their handlers, and what is left when a script breaks, in the real game.</summary>
public sealed class CommandTableTests
{
    const string Village = "T01_Taperton";
    const int Villager = 1;

    /// <summary>These end the map that the others need, or open a window for whose end they wait, so each gets a game of its own.</summary>
    static readonly EventNames[] Leaving =
    [
        EV_MAP_CHANGE, EV_MAP_CHANGE_LOCATION, EV_MAP_CHANGE_SEA, EV_MAP_TITLE, EV_MAP_ROGUE_START,
        EV_MAP_ROGUE_NEXT, EV_MAP_SHOP, EV_MAP_ITEM_GET, EV_JOB_UI,
    ];

    [Theory]
    [InlineData("map " + Village, Villager, CommandFamily.Control, CommandFamily.Load)]
    [InlineData("map " + Village, Villager, CommandFamily.Select, CommandFamily.End)]
    [InlineData("map " + Village, 29, CommandFamily.Chara, CommandFamily.Map)] // no such person
    [InlineData("battle 2.1", 0, CommandFamily.Talk, CommandFamily.Load)]
    [InlineData("battle 2.1", 0, CommandFamily.Battle, CommandFamily.Data)]
    public void Every_command_has_a_handler_that_reads_what_it_declares(string place, int someone, CommandFamily first, CommandFamily end)
    {
        // A family's value is the number of its first command, so the end is exclusive: it is
        // where the next range begins.
        var commands = Enum.GetValues<EventNames>().Where(c => (int)c >= (int)first && (int)c < (int)end);
        // A command that leaves gets its own number as key and so a group to itself; all others
        // share the key 0 and with it one game.
        foreach (var group in commands.Except([EV_BACK_BLOCK, EV_CHANGE_EVENT, EV_BATTLE_START]).GroupBy(static c => Leaving.Contains(c) ? (int)c : 0))
        {
            using var game = new PlayedGame();
            game.Begin(place);
            game.Player.WaitUntil(() => game.Stands<MapScene>() || game.Stands<BattleScene>(), "the place is reached");
            game.Player.Wait(0.5);
            foreach (var command in group)
                RunAlone(game, command, someone);
        }
    }

    /// <summary>
    /// A handler that is not finished leaves the position at 0 and is called again in a later
    /// frame, and one that is finished leaves it behind its last operand.
    /// </summary>
    static void RunAlone(PlayedGame game, EventNames command, int someone)
    {
        // Two bytes are the number of the command alone, which is how a command without operands
        // is known below.
        var code = Encode(command, someone);
        // An effect waits for its load. The commands that wait for the player have no operands, or say so in their names.
        var mayWait = code.Length == 2 || command.ToString().Contains("WAIT");
        var tries = mayWait ? 1 : 5;
        // The four zero bytes behind the command let a handler that reads too much stop at a
        // position past the end, which the last check then reports.
        var slot = new EventSlot();
        // Every jump leads right behind the command.
        slot.Start("test", new EventFile.Eventer(command.ToString(), [code.Length], (byte[])[.. code, 0, 0, 0, 0]), [Village, "ev_Test", "TALK"]);
        for (var frame = 0; frame < tries && slot.Position == 0; frame++)
        {
            if (frame > 0)
                game.Player.Step();
            Assert.Equal(command, slot.ReadCommand());
            // On the field the command passes through the front's gate as in a real game; in a
            // battle there is no field, and the handler runs directly.
            var handler = EventManager.Instance[(CommandFamily)command]!;
            // A window that the front does not know is told in the log.
            _ = game.Field is { } field ? FrontGate.CarryOut(field, slot, command, handler.Run) : handler.Run(slot, command);
        }
        // With one short operand the code has 4 bytes, so a handler that stops at 2 or 6 fails.
        // Staying at 0 is allowed just for commands that may wait.
        Assert.True(slot.Position == code.Length || slot.Position == 0 && mayWait,
            $"{command} has {code.Length} bytes, and its handler stops at {slot.Position}.");
    }

    /// <summary>
    /// The form of an operand decides first, and its name only for forms not listed, which all take
    /// two bytes. The order of the cases matters for that reason. A list, L, holds the single entry
    /// 1 and ends with 0xFFFF, which is -1.
    /// </summary>
    static byte[] Encode(EventNames command, int someone)
    {
        return [.. Short((int)command), .. OperandsAttribute.Of(command).SelectMany(operand => (operand.Form, operand.Name) switch
        {
            ('k', _) => [0],
            ('i', _) => [0, 0, 0, 1],
            ('K', _) => [0, 1, 0],
            ('S' or 'P', _) => [0, 1, 0, 1],
            ('L', _) => [0, 1, 0xFF, 0xFF],
            (_, "npc" or "other" or "slot") => Short(someone),
            (_, "file") => Short(2),
            (_, "eventer") => Short(3),
            (_, "item") => Short(300),
            (_, "effect") => Short(298),
            (_, "location" or "res" or "emotion" or "light" or "kind") => Short(0),
            _ => Short(1),
        })];

        // The high byte comes first: 300 becomes 0x01, 0x2C.
        static byte[] Short(int value) => [(byte)(value >> 8), (byte)value];
    }

    [Theory]
    [InlineData(EV_C_EVENT_INIT, EV_C_EVENT_INIT_WAIT), InlineData(EV_C_INPUT_DISABLE, EV_PLAYER_PARTY_HIDE)]
    public void A_script_that_breaks_gives_back_people_picture_camera_and_controls(EventNames first, EventNames second)
    {
        using var game = PlayedGame.On(Village);
        var (events, leader) = (EventManager.Instance, CharacterManager.Instance.MainPlayer_GetCtrl()!);
        // The two waits leave the script some frames in which it holds what it has taken, before
        // the last command breaks it.
        byte[] code =
        [
            .. Encode(first, 0), .. Encode(second, 0), .. Encode(EV_CAM_MOVE_POSITION, 0),
            .. Encode(EV_WAIT, 0), .. Encode(EV_WAIT, 0), 0x0D, 0xB1, 0, 1, 0, 1, // MAT_ADD of a weapon
        ];
        events.Begin("test", new EventFile.Eventer("BROKEN", [], code), []);
        // The message has to be announced before the script gets to the command that causes it.
        game.Expect("is no material");
        game.Player.WaitUntil(() => !game.ScriptIsBusy, "the script has ended, and the map's own only waits");
        Assert.Contains("GameCommands", Assert.Single(game.Log));

        var start = leader.Place;
        game.Player.Hold(Keys.Up);
        game.Player.Wait(1);
        // Holding Up moves the leader only if the controls have come back.
        Assert.NotEqual(start, leader.Place);
        Assert.True(leader.CheckActive() && CharacterManager.Instance.NPC_GetCtrl(Villager)!.Object.Active);
        // The script has sent the camera elsewhere, so the leader is in view only if it has
        // returned.
        Assert.True(Camera.Main!.View.Contains(leader.Place + new Vector2(0, 0.1f)));
    }
}
