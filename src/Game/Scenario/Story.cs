using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Scenario;

/// <summary>Gives the scripts all that they can do, and tells the field and the battle who may act meanwhile.</summary>
public static class Story
{
    public static void Join(SceneObject managers)
    {
        var balloons = managers.Add<HukidashiManager>();
        var events = managers.Add<EventManager>();
        var effects = new EffectCommands(events);
        var scene = new StagedScene(events);
        var screen = new ScreenCommands(events, scene);

        events.Gate = FrontGate.Pass;
        events.Balloons = balloons;
        events.Finished += () =>
        {
            // A text that is still being read belongs to another script, which also keeps the markers hidden until its own end.
            if (balloons.AnalyzingIsCheck)
                return;
            balloons.TextAnalysisEnd(true);
            CharacterManager.InstanceOrNull?.ResetEmoHideKeep();
        };
        events.Settling += () =>
        {
            var field = UserSceneManager.InstanceOrNull?.GetScene<MapScene>();
            if (events.MessagePlayEventer is { IsCutOff: true })
                Silence(balloons, field);
            field?.DestroyLeftScreens();
            scene.Settle();
            screen.Settle(field);
        };

        var game = new GameCommands(events);
        events.Plug(CommandFamily.Bgm, CommandFamily.Talk, new SoundCommands(events));
        events.Plug(CommandFamily.Talk, CommandFamily.Load, new TalkCommands());
        events.Plug(CommandFamily.Select, CommandFamily.Fade, new DialogCommands());
        events.Plug(CommandFamily.Fade, CommandFamily.Chara, screen);
        events.Plug(CommandFamily.Chara, CommandFamily.Map, new CharacterCommands(scene));
        events.Plug(CommandFamily.Map, CommandFamily.Party, new MapCommands(effects));
        events.Plug(CommandFamily.Party, CommandFamily.Battle, new PartyCommands(scene));
        events.Plug(CommandFamily.Battle, CommandFamily.Data, new EncounterCommands(events));
        events.Plug(CommandFamily.Data, CommandFamily.Player, game);
        events.Plug(CommandFamily.Player, CommandFamily.Job, new LeaderCommands(scene));
        events.Plug(CommandFamily.Job, CommandFamily.End, game);
    }

    /// <summary>Whoever has spoken last was cut off, and waits for no answer.</summary>
    static void Silence(HukidashiManager balloons, MapScene? field)
    {
        EventManager.Instance.MessagePlayEventer = null;
        balloons.RemoveForciblyAll();
        CharacterManager.InstanceOrNull?.ResetEmoHideKeep();
        UIManager.InstanceOrNull?.DismissDialogs();
        field?.Save_Destroy();
        field?.PartyEdit_Destroy();
    }
}
