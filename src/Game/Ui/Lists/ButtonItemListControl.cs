using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// Moves a guide, the frame that marks the chosen row, to the row that is pressed. In a list that scrolls, the guide lies among the rows.
/// </summary>
public sealed class ButtonItemListControl : Component
{
    const double MoveTime = 0.08;

    Vector3 _from, _to;
    double _start;

    public required UiRect TrackingTarget { get; init; }

    /// <summary>On, the guide jumps where it would glide.</summary>
    public bool TrackingCancel { get; init; }

    SceneObject Guide => TrackingTarget.Object;

    /// <summary>To the first row, at once; out of sight when there is none. For rows that were made anew.</summary>
    public void ResetData()
    {
        var row = Object.Below<ButtonItemList_NonList>(withHidden: false);
        Guide.Active = row != null;
        if (row != null)
            RequestMove(row.Object, true);
    }

    public void RequestMove(SceneObject row, bool animCancel)
    {
        _from = Guide.Position;
        Guide.WorldPosition = row.WorldPosition;
        _to = Guide.Position;
        _start = animCancel || TrackingCancel ? double.NegativeInfinity : Engine.Current.Time.Now;
        Glide();
        // In front of rows that were made after it.
        Guide.BringToFront();
    }

    protected override void LateStep() => Glide();

    void Glide() => Guide.Position = Vector3.Lerp(_from, _to, (float)Math.Min(1, (Engine.Current.Time.Now - _start) / MoveTime));
}
