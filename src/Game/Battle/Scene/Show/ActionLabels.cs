using System.Numerics;

namespace Fernway.Battle;

/// <summary>The words that float up over a fighter: what he does, what comes over him.</summary>
public sealed class ActionLabels(BattleView view, BattleSceneObject settings, ViewQueue queue)
{
    const float ACTION_VIEW_DISTANCE_Y = 133, Margin = 30, IconSize = 60, Gap = 8;

    /// <summary>For this long (in the battle's own measure) each is seen.</summary>
    const float ShowTime = 3;

    sealed class ActionViewController(UiRect box, Label text, Image icon, CanvasGroup group)
    {
        public UiRect Box => box;
        public Label Text => text;
        public Image Icon => icon;
        public CanvasGroup Group => group;
        public bool m_playing;
    }

    readonly List<ActionViewController> m_action_view_obj_list = [];

    /// <summary>Shows one in its turn, beside whatever else is seen.</summary>
    public void Add(Vector3 at, string text, Sprite? icon, float delay, float speed)
    {
        ActionViewController? label = null;
        var place = Vector2.Zero;
        var (wait, show) = (delay * speed, ShowTime * speed);
        queue.Over(wait + show, progress =>
        {
            var rate = (progress * (wait + show) - wait) / show;
            if (rate < 0 || label == null)
                return;
            label.Group.Alpha = settings.m_actionViewAlphaCurve[rate];
            label.Box.AnchoredPosition = place + new Vector2(0, settings.m_actionViewMoveCurve[rate] * ACTION_VIEW_DISTANCE_Y);
            if (rate < 1)
                return;
            label.m_playing = false;
            label.Box.Object.Active = false;
        }, begin: () =>
        {
            label = Prepare(at, text, icon);
            place = label.Box.AnchoredPosition;
        });
    }

    ActionViewController Prepare(Vector3 at, string text, Sprite? icon)
    {
        var label = m_action_view_obj_list.Find(static free => !free.m_playing);
        if (label == null)
            m_action_view_obj_list.Add(label = Make());
        label.m_playing = true;
        label.Box.Object.Active = true;
        label.Group.Alpha = 0;
        label.Text.Text = text;
        label.Icon.Sprite = icon;
        label.Icon.Object.Active = icon != null;

        var room = icon == null ? 0 : IconSize + Gap;
        var width = label.Text.Measure(text).X + room;
        label.Text.Object.Rect.Sized(width - room, IconSize).At(room / 2, 0);
        label.Icon.Object.Rect.AnchoredPosition = new Vector2((IconSize - width) / 2, 0);
        // All of it stays on the screen.
        label.Box.Object.WorldPosition = at;
        var reach = Math.Max(0, Screen.Width / 2 - Margin - width / 2);
        var place = label.Box.AnchoredPosition;
        label.Box.AnchoredPosition = place with { X = Math.Clamp(place.X, -reach, reach) };
        return label;
    }

    ActionViewController Make()
    {
        var box = view.Over.Box("label").Sized(0, 0);
        var icon = box.Box("icon").Sized(IconSize, IconSize).Object.Add<Image>();
        var text = box.Box("text").Text("", 44, Color.White).Outlined(4);
        return new(box, text, icon, box.Object.Add<CanvasGroup>());
    }
}
