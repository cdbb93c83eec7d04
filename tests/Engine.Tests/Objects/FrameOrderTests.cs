/*
 * Tests when component hooks, routines, scene changes and destruction happen within a frame. Diary
 * writes down its hooks and a routine as lines of text, while Probe hands its hooks to delegates
 * so that a test can act from inside them. The tests build objects with SceneObject.Make, step the
 * engine and compare the recorded order with the expected one. The order of these lists is the
 * contract: moving a phase of the frame breaks them even if the same hooks still run.
 */
using System.Collections;

namespace Engine2D.Tests.Objects;

public class FrameOrderTests
{
    sealed class Diary : Component
    {
        public readonly List<string> Lines = [];
        public Routine? Routine;

        protected override void Created() => Lines.Add("created");
        protected override void Started() => Lines.Add("started");
        protected override void LateStep() => Lines.Add("late");
        protected override void Resumed() => Lines.Add("resumed");
        protected override void Hidden() => Lines.Add("hidden");
        protected override void Destroyed() => Lines.Add("destroyed");

        protected override void Step()
        {
            Lines.Add("step");
            // Step runs each frame, but the routine is started only the first time; the field
            // keeps it so that a test can ask whether it still runs.
            Routine ??= Run(Work());
        }

        IEnumerator Work()
        {
            // Has no end of its own, so when Running turns false, it was the loss of the object
            // that stopped it.
            for (var i = 1; ; i++)
            {
                Lines.Add($"routine {i}");
                yield return null;
            }
        }
    }

    [Fact]
    public void Hooks_and_routines_run_in_the_order_of_the_frame()
    {
        using var engine = new Engine();
        var diary = SceneObject.Make(null, "diary", o => o.Add<Diary>()).Get<Diary>()!;
        engine.Step(0.1);
        engine.Resume();
        engine.Step(0.1);
        diary.Object.Active = false;
        // A hidden object gets no step, late or routine line in this frame.
        engine.Step(0.1);
        diary.Object.Destroy();
        // Destroy takes effect on Alive at once, but the Destroyed hook waits for the next frame.
        Assert.False(diary.Alive);
        engine.Step(0.1);

        Assert.Equal(
            ["created", "started", "step", "routine 1", "late", "resumed", "step", "routine 2", "late", "hidden", "destroyed"], diary.Lines);
        Assert.False(diary.Routine!.Running);
    }

    [Fact]
    public void What_begins_hidden_is_created_when_it_first_appears_and_only_then()
    {
        using var engine = new Engine();
        // Hidden before the child is added, so adding Diary does not run its Created hook yet.
        var parent = SceneObject.Make(null, "parent", o => o.Active = false);
        var diary = parent.Add("diary").Add<Diary>();
        engine.Step(0.1);
        Assert.Empty(diary.Lines);
        // The first round gives created and hidden, the second only hidden, because creation
        // happens once.
        for (var i = 0; i < 2; i++)
        {
            parent.Active = true;
            parent.Active = false;
        }
        Assert.Equal(["created", "hidden", "hidden"], diary.Lines);
        (diary.Enabled, parent.Active) = (false, true);
        // The parent is visible but the component is switched off, so this frame adds no line;
        // Started waits until it is enabled.
        engine.Step(0.1);
        diary.Enabled = true;
        engine.Step(0.1);
        Assert.Equal(["started", "step", "routine 1", "late"], diary.Lines[3..]);
    }

    [Fact]
    public void Creation_hooks_find_the_whole_subtree()
    {
        using var engine = new Engine();
        var found = 0;
        SceneObject.Make(null, "parent", parent =>
        {
            // Added before the two children and yet finds both, because Created runs only after
            // the whole build callback has returned.
            parent.Add<Probe>(p => p.OnCreated = self => found = self.Object.ChildCount);
            parent.Add("first");
            parent.Add("second");
        });
        Assert.Equal(2, found);
    }

    [Fact]
    public void A_scene_change_asked_for_in_a_routine_ends_the_old_scene_before_its_next_step()
    {
        using var engine = new Engine();
        var steps = new List<string>();
        engine.Scenes.Register("old", s => s.Add<Probe>(p => p.OnStep = self =>
        {
            steps.Add("old");
            // The second old step asks for the change. The third frame must already belong to the
            // new scene, with no old step in between.
            if (steps.Count == 2)
                self.Run(Change());
        }));
        engine.Scenes.Register("new", s => s.Add<Probe>(p => p.OnStep = _ => steps.Add("new")));
        engine.Scenes.Load("old").MayOpen = true;

        for (var i = 0; i < 4; i++)
            engine.Step(0.1);

        Assert.Equal(["old", "old", "new", "new"], steps);

        static IEnumerator Change()
        {
            // A static local function cannot reach the test's engine variable, so it goes through
            // Engine.Current.
            Engine.Current.Scenes.Load("new").MayOpen = true;
            yield break;
        }
    }

    [Fact]
    public void Hooks_may_move_and_remove_siblings_and_nobody_misses_a_hook()
    {
        using var engine = new Engine();
        var told = new List<string>();
        // Assigned inside the build callback below; the hooks that use them run after that.
        SceneObject a = null!, b = null!;
        var family = SceneObject.Make(null, "family", o =>
        {
            a = Member(o, "a");
            // Moves a behind c in the list while the siblings are being created. Still, c must not
            // be skipped nor a told twice.
            b = Member(o, "b", whenCreated: () => a.BringToFront());
            // The siblings now stand as b, c, a and are destroyed in that order. By the time c's
            // hook destroys b, b is already gone, and its hook must not run again.
            Member(o, "c", whenDestroyed: () => b.DestroyNow());
        });
        family.Destroy();
        engine.Step(0.1);
        Assert.Equal(["a", "b", "c", "b gone", "c gone", "a gone"], told);

        SceneObject Member(SceneObject parent, string name, Action? whenCreated = null, Action? whenDestroyed = null) =>
            parent.Add(name, o => o.Add(new Probe
            {
                OnCreated = _ => { told.Add(name); whenCreated?.Invoke(); },
                OnDestroyed = _ => { told.Add(name + " gone"); whenDestroyed?.Invoke(); },
            }));
    }

    [Fact]
    public void The_dead_hear_nothing_before_their_last_hooks()
    {
        using var engine = new Engine();
        var diary = SceneObject.Make(null, "diary", o => o.Add<Diary>()).Get<Diary>()!;
        diary.Object.Destroy();
        diary.Object.Active = false;
        // Neither the Destroy nor the hiding after it is heard before the next frame. That frame
        // tells hidden and destroyed but never started, as the object died before its first step.
        Assert.Equal(["created"], diary.Lines);
        engine.Step(0.1);
        Assert.Equal(["created", "hidden", "destroyed"], diary.Lines);
    }

    [Fact]
    public void What_the_end_of_an_effect_makes_is_started_before_it_is_seen()
    {
        using var engine = new Engine();
        Diary? made = null;
        // Has no animation data, so it ends within the first frame.
        SceneObject.Make(null, "effect", o => o.Add(new SpriteAnimRoot { IndexAnimation = 7 })).Get<SpriteAnimRoot>()!.Ended = () =>
        {
            made = SceneObject.Make(null, "next", next => next.Add<Diary>()).Get<Diary>();
            return false;
        };
        engine.Step(0.1);
        // The new object comes too late for this frame's step and late hooks, but Started must
        // already have run so that it is not shown unprepared.
        Assert.Equal(["created", "started"], made!.Lines);
    }

    [Fact]
    public void A_routine_waits_for_another_one()
    {
        using var engine = new Engine();
        var host = SceneObject.Make(null, "host", o => o.Add<Probe>()).Get<Probe>()!;
        var steps = new List<string>();
        var awaited = host.Run(Count("inner", 3));
        host.Run(Outer());
        for (var i = 0; i < 6; i++)
            engine.Step(0.1);
        // Outer writes its first line and then waits. The third inner line is not yet the end:
        // Count has to be resumed once more to run out of its loop, and only then does "done"
        // follow.
        Assert.Equal(["inner 1", "outer", "inner 2", "inner 3", "done"], steps);

        IEnumerator Count(string name, int to)
        {
            for (var i = 1; i <= to; i++)
            {
                steps.Add($"{name} {i}");
                yield return null;
            }
        }

        IEnumerator Outer()
        {
            steps.Add("outer");
            yield return awaited;
            steps.Add("done");
        }
    }

    /// <summary>
    /// Passes itself to the delegates, so that a lambda can reach its object or run routines; a
    /// hook left null does nothing.
    /// </summary>
    sealed class Probe : Component
    {
        public Action<Probe>? OnCreated, OnStep, OnDestroyed;
        protected override void Created() => OnCreated?.Invoke(this);
        protected override void Step() => OnStep?.Invoke(this);
        protected override void Destroyed() => OnDestroyed?.Invoke(this);
    }
}
