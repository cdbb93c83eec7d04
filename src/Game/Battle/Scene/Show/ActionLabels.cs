using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>The words that float up over a fighter: the skill that it uses, a buff that it gets, why it cannot act.</summary>
public sealed class ActionLabels(BattleScene scene)
{
    const float ACTION_VIEW_DISTANCE_Y = 133, Margin = 30, IconSize = 64, Gap = 10;

    /// <summary>Small enough for a label to have risen out of the way when the next one of its fighter appears.</summary>
    const float LabelScale = 0.62f;

    sealed class ActionViewController
    {
        public readonly UiRect Box;
        public readonly Label m_selfText;
        public readonly Image m_selfIcon;
        public readonly CanvasGroup Group;
        public bool m_playing;

        public ActionViewController(UiRect space)
        {
            Box = space.Box("label").Sized(0, 0);
            Box.Object.Scale = new(LabelScale);
            Group = Box.Object.Add<CanvasGroup>();
            m_selfIcon = Box.Box("icon").Sized(IconSize, IconSize).Object.Add<Image>();
            m_selfText = Box.Box("name").Text("", 60, Color.White).Outlined(6);
        }

        public void RequestFinish() => m_playing = Box.Object.Active = false;
    }

    readonly List<ActionViewController> m_action_view_obj_list = [];

    /// <summary>Queues a label that holds no later job back; <paramref name="delay"/> is multiplied by the speed factor.</summary>
    public void Add(BaseData fighter, string text, Sprite? icon, float delay)
    {
        var position = scene.HudOf(fighter).ActionView_GetCreatePosition();
        var (wait, show) = (delay * scene.Speed.GetBtlSpeed(), ConstNames.BTL_ACTION_VIEW_TIME * scene.Speed.GetBtlSpeed());
        ActionViewController label = null!;
        var place = Vector2.Zero;
        scene.Queue.Over(wait + show, progress =>
        {
            var rate = (progress * (wait + show) - wait) / show;
            if (progress >= 1)
                label.RequestFinish();
            else if (rate >= 0)
                ActionView_Proc(label, rate, place);
        }, begin: () => place = ActionView_Initialize(label = Reserve(), position, text, icon));
    }

    ActionViewController Reserve()
    {
        var label = m_action_view_obj_list.Find(static free => !free.m_playing);
        if (label == null)
            m_action_view_obj_list.Add(label = new(scene.View.m_ac_view_space));
        label.m_playing = true;
        return label;
    }

    /// <summary>Returns where the label starts: over its fighter, but wholly on the screen.</summary>
    static Vector2 ActionView_Initialize(ActionViewController label, Vector3 position, string text, Sprite? icon)
    {
        label.Box.Object.Active = true;
        label.Group.Alpha = 0;
        label.m_selfText.Text = text;
        label.m_selfIcon.Sprite = icon;
        label.m_selfIcon.Object.Active = icon != null;

        var room = icon == null ? 0 : IconSize + Gap;
        var width = label.m_selfText.Measure(text).X + room;
        label.m_selfText.Object.Rect.Sized(width - room, IconSize).At(room / 2, 0);
        label.m_selfIcon.Object.Rect.At((IconSize - width) / 2, 0);
        label.Box.Object.WorldPosition = position;
        var reach = Math.Max(0, Screen.Width / 2 - Margin - width * LabelScale / 2);
        var place = label.Box.AnchoredPosition;
        return place with { X = Math.Clamp(place.X, -reach, reach) };
    }

    void ActionView_Proc(ActionViewController label, float rate, Vector2 place)
    {
        label.Group.Alpha = scene.m_self.m_actionViewAlphaCurve[rate];
        label.Box.At(place.X, place.Y + scene.m_self.m_actionViewMoveCurve[rate] * ACTION_VIEW_DISTANCE_Y);
    }
}
