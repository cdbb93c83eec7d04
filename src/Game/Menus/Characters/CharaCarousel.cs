namespace Fernway.Menus;

/// <summary>The faces of everybody who has joined, as a ring that turns until the chosen one is in the middle.</summary>
sealed class CharaCarousel
{
    const int CHARA_ICON_VIEW_LENGTH = 9, CHARA_ICON_CENTER = 4;
    const float CHARA_ICON_MOVE_TIME = 0.2f, Pitch = 96;

    /// <summary>The index of the left face's button; the others follow.</summary>
    const int FirstButton = 100;

    readonly int[] _ids;
    readonly UiRect _row;
    readonly Image[] _faces = new Image[CHARA_ICON_VIEW_LENGTH];
    int _at;
    float _from;
    double _start = double.NegativeInfinity;

    public CharaCarousel(UiRect screen)
    {
        var ids = new int[LoadDataManager.CHARA_MAX];
        _ids = ids[..SaveDataManager.Instance.Chara_GetEntryAllIDs(ids, activeOnly: true)];
        var window = screen.Box("chara_icon_space").Pin(0.5f, 1).At(0, -20).Sized(CHARA_ICON_VIEW_LENGTH * Pitch + 48, 100).DarkWindow();
        var view = window.Box("view").Fill(24, 12, 24, 12);
        view.Object.Add<ClipMask>();
        _row = view.Box("icons").Sized(view.Size.X, view.Size.Y);
        for (var i = 0; i < _faces.Length; i++)
        {
            var face = _row.Box($"icon_{i}").At((i - CHARA_ICON_CENTER) * Pitch, 0).Sized(72, 63);
            _faces[i] = face.Object.Add<Image>();
            face.Object.Add<Button>();
            face.Object.Add(new ButtonController
            {
                ActionType = eButtonActionType.Select, SelectIndex = FirstButton + i, SeName = ConstantName.SE_CURSOR_MOVE,
            });
            face.Object.Active = _ids.Length > 1 || i == CHARA_ICON_CENTER;
        }
        window.Box("guide").Sized(Pitch, 88).Highlight();
        ShowFaces();
    }

    public int Selected => _ids[_at];

    /// <summary>True when the press was on a face, which now comes to the middle.</summary>
    public bool Takes(int button)
    {
        if (button < FirstButton)
            return false;
        Move(button - FirstButton - CHARA_ICON_CENTER);
        return true;
    }

    /// <summary>One frame; true when a key has chosen somebody else.</summary>
    public bool KeyProc()
    {
        _row.At(_from * Util.Remaining(_start + CHARA_ICON_MOVE_TIME, Engine.Current.Time.Now, CHARA_ICON_MOVE_TIME), 0);
        var step = GamePadController.PUSH_L1_ONE() ? -1 : GamePadController.PUSH_R1_ONE() ? 1 : 0;
        if (step == 0 || _ids.Length == 1)
            return false;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        Move(step);
        return true;
    }

    /// <summary>Shows the new order at once, but moved to where the old one was, and lets it glide from there.</summary>
    void Move(int steps)
    {
        _at = ((_at + steps) % _ids.Length + _ids.Length) % _ids.Length;
        _from = _row.AnchoredPosition.X + steps * Pitch;
        _row.At(_from, 0);
        _start = Engine.Current.Time.Now;
        ShowFaces();
    }

    void ShowFaces()
    {
        for (var i = 0; i < _faces.Length; i++)
        {
            var place = ((_at + i - CHARA_ICON_CENTER) % _ids.Length + _ids.Length) % _ids.Length;
            _faces[i].Sprite = Skin.Current[$"face_{_ids[place]}"];
        }
    }
}
