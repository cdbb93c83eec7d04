namespace Fernway.Ui;

/// <summary>A button of a radio group: one member is pushed, and the others are pulled back.</summary>
public interface IButtonGroup
{
    /// <summary>Another member was chosen: this one goes back to rest.</summary>
    void RequestPullAnimation();

    /// <summary>The group has gone out of sight.</summary>
    void AllInitialize();
}

/// <summary>Makes one radio group of all group buttons below its object, however deep they lie.</summary>
public sealed class ButtonGroupEntry : Component
{
    readonly List<IButtonGroup> _members = [];

    internal void PullOthers(IButtonGroup pushed)
    {
        foreach (var member in Members())
            if (member != pushed)
                member.RequestPullAnimation();
    }

    protected override void Hidden()
    {
        foreach (var member in Members())
            member.AllInitialize();
    }

    /// <summary>Gathered at each use, so that a button which was hidden or added later belongs to the group all the same.</summary>
    List<IButtonGroup> Members()
    {
        _members.Clear();
        Object.Below(_members);
        return _members;
    }
}
