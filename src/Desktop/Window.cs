using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Fernway.Desktop.Systems;
using Raylib_cs;
using static Raylib_cs.Raylib;
using Color = Raylib_cs.Color;

namespace Fernway.Desktop;

/// <summary>
/// The window. The picture is made at its own size, then scaled into the window as large as it fits, with black bars beside it.
/// </summary>
sealed unsafe class Window : IDisposable
{
    public const string Title = "Fernway";

    const int SmallestWidth = 480, SmallestHeight = 270;

    /// <summary>The library's errors for a missing interface, version or picture format.</summary>
    static readonly string[] Unavailable = ["Error: 65542", "Error: 65543", "Error: 65545"];

    readonly RenderTexture2D _picture;

    public Window(Host? host = null)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        SetTraceLogCallback(&HearWarning);
        InitWindow(SmallestWidth, SmallestHeight, Title);
        SetTraceLogCallback(null);
        SetExitKey(KeyboardKey.Null);
        SetWindowMinSize(SmallestWidth, SmallestHeight);
        Fit(host?.FreeArea((nint)GetWindowHandle()) ?? Monitor);
        ClearWindowState(ConfigFlags.HiddenWindow);
        _picture = LoadRenderTexture(Screen.Width, Screen.Height);
        SetTextureFilter(_picture.Texture, TextureFilter.Bilinear);
    }

    public bool CloseAsked => WindowShouldClose();
    public static bool Minimised => IsWindowMinimized();

    /// <summary>Where the picture lies in the window, measured from the window's upper left corner.</summary>
    static Rectangle PictureArea
    {
        get
        {
            var window = new Vector2(GetScreenWidth(), GetScreenHeight());
            var scale = Math.Min(window.X / Screen.Width, window.Y / Screen.Height);
            var size = Screen.Size * scale;
            var corner = Vector2.Round((window - size) / 2);
            return new Rectangle(corner, size);
        }
    }

    /// <summary>The mouse in pixels of the picture, from its lower left corner.</summary>
    public static Vector2 Mouse
    {
        get
        {
            var area = PictureArea;
            var place = (GetMousePosition() - area.Position) / area.Size * Screen.Size;
            return new Vector2(place.X, Screen.Height - place.Y);
        }
    }

    /// <summary>Has the picture drawn, and shows it. Waits for the display where that is how the window keeps its pace.</summary>
    public void Show(Action draw)
    {
        if (GetScreenWidth() == Screen.Width && GetScreenHeight() == Screen.Height)
        {
            // No scaling, no detour: without a graphics card that would cost as much as half the game.
            BeginDrawing();
            draw();
            EndDrawing();
            return;
        }

        BeginTextureMode(_picture);
        draw();
        EndTextureMode();

        BeginDrawing();
        ClearBackground(Color.Black);
        Rlgl.DisableColorBlend();
        // Textures of pictures stand on their heads: the card counts rows from the bottom.
        DrawTexturePro(_picture.Texture, new Rectangle(0, 0, Screen.Width, -Screen.Height), PictureArea, Vector2.Zero, 0, Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
        EndDrawing();
    }

    /// <summary>Gives the window its picture in title bar and task bar. The desktop takes the file whose size suits it best.</summary>
    public static void SetIcon(params string[] files)
    {
        Raylib_cs.Image[] images = [.. files.Select(static file => LoadImageFromMemory(".png", File.ReadAllBytes(file)))];
        fixed (Raylib_cs.Image* first = images)
            SetWindowIcons(first, images.Length);
        Array.ForEach(images, UnloadImage);
    }

    public void Dispose() => CloseWindow();

    /// <summary>Where something of OpenGL is unavailable, the window library crashes after it has said so: the program must end before.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void HearWarning(int level, sbyte* text, sbyte* arguments)
    {
        var warning = Logging.GetLogMessage((nint)text, (nint)arguments);
        Console.Error.WriteLine(warning);
        if (!Unavailable.Any(warning.Contains))
            return;
        Host.OfThisComputer().Complain(Title, "ウィンドウを開けません。OpenGL 3.3 が必要です。\nThe window cannot be opened: it needs OpenGL 3.3.");
        Environment.Exit(1);
    }

    static Rectangle Monitor
    {
        get
        {
            var monitor = GetCurrentMonitor();
            return new Rectangle(GetMonitorPosition(monitor), GetMonitorWidth(monitor), GetMonitorHeight(monitor));
        }
    }

    /// <summary>As large as the area allows and no larger than the picture, in its middle.</summary>
    static void Fit(Rectangle area)
    {
        var scale = Math.Min(1, Math.Min(area.Width / Screen.Width, area.Height / Screen.Height));
        var (width, height) = ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        SetWindowSize(width, height);
        SetWindowPosition((int)(area.X + (area.Width - width) / 2), (int)(area.Y + (area.Height - height) / 2));
    }
}
