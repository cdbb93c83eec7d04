/*
 * Each frame starts a mark where the finger taps or drags, then ages the marks that are showing.
 * The touch comes from TouchManager; without it, or with the tap effect switched off in the save
 * data, no new mark starts, while those on screen still run out. Marks are kept in one pool and
 * reused: a timer at or below zero means free, so the timer decides both drawing and reuse.
 */
using System.Numerics;
using Fernway.Save;

namespace Fernway.Ui;

/// <summary>Marks under the finger, over every scene: a ring that spreads from a tap, and a fading trail behind a drag.</summary>
public sealed class TouchEffect : Component
{
    const int Order = 60;
    const int MAX_LENGTH = 64;
    const float TIMER_TAP = 0.27f, TIMER_SWIPE = 0.27f;
    const float SCALE_TAP = 1.5f, SCALE_SWIPE = 1.2f;

    sealed class cTouchEff(Image image)
    {
        public readonly Image m_img = image;

        /// <summary>Seconds left; the mark is free without any.</summary>
        public float m_timer;
        public bool IsTap;
    }

    readonly List<cTouchEff> m_datas = new(MAX_LENGTH);
    UiRect _screen = null!;

    protected override void Created() => _screen = Kit.Screen(Object, "Touch marks", Order, _ => { });

    protected override void Step()
    {
        EntryEffect();
        UpdateEffect();
    }

    void EntryEffect()
    {
        if (TouchManager.InstanceOrNull is not { } touch || SaveDataManager.InstanceOrNull?.Sys_CheckTapEffect() != true)
            return;
        // The false lets touches on buttons through, so they are marked as well.
        var tap = touch.CheckTouch(eTouch.Click, false);
        if (tap || touch.CheckTouch(eTouch.Touch_Move, false))
            Entry(tap, touch.Position);
    }

    void Entry(bool tap, Vector2 place)
    {
        // With all 64 marks running the new one is dropped; no running mark is cut short.
        if ((m_datas.Find(static mark => mark.m_timer <= 0) ?? MakeMark()) is not { } mark)
            return;
        (mark.IsTap, mark.m_timer) = (tap, tap ? TIMER_TAP : TIMER_SWIPE);
        mark.m_img.Sprite = Skin.Current[tap ? "tap" : "swipe"];
        mark.m_img.SetNativeSize();
        mark.m_img.Object.Rect.AnchoredPosition = place;
        mark.m_img.Object.Active = true;
    }

    cTouchEff? MakeMark()
    {
        if (m_datas.Count == MAX_LENGTH)
            return null;
        var box = _screen.Box("mark");
        box.AnchorMin = box.AnchorMax = Vector2.Zero;
        m_datas.Add(new cTouchEff(box.Object.Add<Image>()));
        return m_datas[^1];
    }

    void UpdateEffect()
    {
        foreach (var mark in m_datas)
        {
            if (mark.m_timer <= 0)
                continue;
            var left = mark.m_timer / (mark.IsTap ? TIMER_TAP : TIMER_SWIPE);
            mark.m_img.Color = Color.White.WithAlpha(left);
            // The share left falls from 1 towards 0, so a tap grows from 1.5 towards 2.5 and a
            // swipe shrinks from 1.2 towards 0; halfway they stand at 2.0 and 0.6.
            mark.m_img.Object.Scale = new Vector2(mark.IsTap ? SCALE_TAP + 1 - left : SCALE_SWIPE * left);
            mark.m_timer -= Engine.Current.Time.RealDelta;
            mark.m_img.Object.Active = mark.m_timer > 0;
        }
    }
}
