namespace Fernway.Script;

/// <summary>Commands come in families; each begins at its number and ends where the next one begins.</summary>
public enum CommandFamily
{
    Control = 0, Bgm = 100, Se = 200, Talk = 300, Load = 500, Select = 700, SysMes = 800, Telop = 900, Fade = 1000, Camera = 1100,
    Chara = 1200, Map = 2200, Party = 3000, Battle = 3100, Data = 3500, Player = 4500, Job = 5000, End = 5100,
}
