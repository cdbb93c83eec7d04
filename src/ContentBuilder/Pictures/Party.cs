namespace Fernway.ContentBuilder.Pictures;

/// <summary>The companions by number, as the party screens show them.</summary>
static class Party
{
    public const int Length = 32;

    public static string SheetOf(int character) => character switch
    {
        0 => "chara_main_00",
        1 => "chara_main_01",
        2 => "chara_main_03",
        _ => $"chara_monster_{character:00}",
    };
}
