/*
 * Checks two kinds of waiting by counting steps of fixed length: how long a held touch takes to
 * turn a page of a balloon, and how long WalkWait takes to call a person stuck. Both tests change
 * the world first and ask afterwards, so the counts depend on that order.
 */
using System.Numerics;
using Fernway.Tests.Field;
using Fernway.Tests.Ui;

namespace Fernway.Tests.Scenario;

public sealed class WaitTests : UiTest
{
    [Fact]
    public void A_held_touch_turns_pages_after_a_moment()
    {
        var managers = Engine.Tree.Persistent;
        managers.Add<SaveDataManager>();
        SceneObject.Make(null, "camera", static o => o.Add<Camera>());
        var balloons = managers.Add<HukidashiManager>();
        var input = new TalkInput();
        balloons.RegisterInList(new Speech(1, "Ann", "%Sa%w%c%Sb%w%c%Sc%w%c%Sd%w"), HukidashiManager.eSceneType.Map);
        while (!balloons.CheckNowWaiting())
            Engine.Step(0.125);

        // Holds the frames in which the touch ended a wait. Frame 7 is the eighth step, 1 second
        // at 0.125 s each; after that a page turns every 3 frames, or 0.375 s.
        var turns = new List<int>();
        for (var frame = 0; frame <= 14; frame++)
        {
            Engine.Step(0.125, new InputFrame { Mouse = new Vector2(9), MouseLeft = true });
            input.Step(balloons, uiTouchCancel: true);
            if (!balloons.CheckNowWaiting())
                turns.Add(frame);
        }
        Assert.Equal([7, 10, 13], turns);
    }

    [Theory]
    [InlineData(false, 15)]
    [InlineData(true, 30)]
    public void Nobody_waits_for_ever_for_somebody_who_is_stuck(bool movesOnce, int seconds)
    {
        using var field = new TestField(Maps.Draw(20, 20, 128));
        var person = field.AddPerson(new MapDataNPC { m_self_id = 1 });
        person.Move_SetTargetPosition(new Vector2(3, -3));
        var wait = new WalkWait(person);
        var waited = 0;
        for (; !wait.IsStuck(); waited++)
        {
            // Slightly more than a second, so that rounding cannot leave the sum short of a whole
            // one.
            field.Wait(1.0001);
            // This move falls in second 13. A count restarted here would end at 28; the expected
            // 30 is two full spans of 15.
            if (movesOnce && waited == 12)
                person.Move_SetPosition(new Vector2(1, -1));
        }
        Assert.Equal(seconds, waited);
    }
}
