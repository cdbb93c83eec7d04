namespace Fernway.Roads;

/// <summary>
/// Takes a development start straight to a place: "title", or "map NAME [X,Y [ZOOM]]". Once there it says so in the log, for whoever
/// waits to take a picture.
/// </summary>
sealed class Shortcut : Component
{
    /// <summary>For whatever fades in at the place.</summary>
    const double Settling = 1;

    double _arrived;
    bool _onTheWay, _told;

    public required string[] Place { get; init; }

    protected override void Step()
    {
        if (DebugManager.InstanceOrNull is { } tool)
            tool.m_btn_show_cancel = true;
        var now = Engine.Current.Time.Now;
        if (_told || !IsThere())
            _arrived = now;
        else if (now - _arrived > Settling)
        {
            _told = true;
            Engine.Current.Device.Log("There.");
        }
    }

    bool IsThere()
    {
        var scenes = UserSceneManager.Instance;
        if (scenes.IsNowLoadingProc || FadeManager.InstanceOrNull is not { } fades || fades.CheckNowFadeProc())
            return false;
        if (Place is not ["map", var map, .. var where])
            return scenes.GetScene<TitleScene>() != null;
        if (scenes.GetScene<MapScene>() != null)
            return true;
        if (scenes.GetScene<TitleScene>() == null || _onTheWay)
            return false;
        _onTheWay = true;
        LoadingManager.Instance.LoadStart(() => GoTo(map, where), steps: 12);
        return false;
    }

    static IEnumerator<float> GoTo(string map, string[] where)
    {
        for (var way = FieldRoad.EnterField(map); way.MoveNext();)
            yield return way.Current;
        if (where is not [var chip, .. var zoom] || chip.Split(',') is not [var x, var y])
            yield break;
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(int.Parse(x), int.Parse(y)));
        var camera = Engine.Current.Tree.First<MoveCamera>()!;
        if (zoom is [var factor])
            camera.Zoom = float.Parse(factor);
        camera.SetTrackingPosition();
    }
}
