using Fernway.Frame;

namespace Fernway.Script;

/// <summary>
/// The game's data: 29 tables that are read once during the start and never change afterwards. A table is a few arrays
/// [row, column], and constants that name the columns; each family has its own file under Tables.
/// </summary>
public sealed partial class LoadDataManager : ManagerSingleton<LoadDataManager>
{
    Table? _justLoaded;

    /// <summary>Loads a table with each step. A table that cannot be loaded ends the start: without it nothing works later.</summary>
    public IEnumerator<float> DataListLoading()
    {
        foreach (var table in Tables)
        {
            EventManager.Instance.RunAtOnce(TableFile, table.Name);
            if (_justLoaded != table)
                throw new ContentFault(TableFile, $"eventer {table.Name} does not load its table.");
            yield return -1;
        }
    }

    internal void Load(Table table, EventSlot slot)
    {
        table.Visit(this, new TableReader(slot));
        _justLoaded = table;
    }

    static int[] RowsOf(int[,] table, int column, int value) =>
        [.. Enumerable.Range(0, table.GetLength(0)).Where(row => table[row, column] == value)];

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
