namespace Fernway.Script;

/// <summary>
/// The game's data: 29 tables that are read once during the start and never change afterwards. A table is a few arrays
/// [row, column], and constants that name the columns; each family has its own file under Tables.
/// </summary>
public sealed partial class LoadDataManager : ManagerSingleton<LoadDataManager>
{
    // A row that the data leaves out has empty texts.
    static string[,] Texts(int rows, int columns)
    {
        var texts = new string[rows, columns];
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
                texts[row, column] = "";
        return texts;
    }

    static string[] Texts(int rows)
    {
        var texts = new string[rows];
        Array.Fill(texts, "");
        return texts;
    }
}
