namespace Fernway.Script;

// MAP_TEXT: what the menu says about a place; of several rows for one map the first whose flag holds speaks.
public sealed partial class LoadDataManager
{
    public const int MAP_TEXT_I_ID = 0, MAP_TEXT_I_FLAG = 1, MAP_TEXT_I_LENGTH = 2;
    public const int MAP_TEXT_S_NAME = 0, MAP_TEXT_S_TYPE = 1, MAP_TEXT_S_TEXT = 2, MAP_TEXT_S_LENGTH = 3;

    public int[,] m_map_text_i = new int[0, MAP_TEXT_I_LENGTH];
    public string[,] m_map_text_s = new string[0, MAP_TEXT_S_LENGTH];

    public void MapText_Create(int rows)
    {
        m_map_text_i = new int[rows, MAP_TEXT_I_LENGTH];
        m_map_text_s = Texts(rows, MAP_TEXT_S_LENGTH);
    }

    void Load_MapTextData(TableStream s) => s.Rows(RowForm.ToMinusOne.Of("text of a map", "MAP_ID FLAG"), MapText_Create, r =>
    {
        s.Short(ref m_map_text_i[r, MAP_TEXT_I_ID], "map", "MAP_ID");
        s.Short(ref m_map_text_i[r, MAP_TEXT_I_FLAG], "condition", "FLAG");
        s.Text(m_map_text_s, r, "words", [MAP_TEXT_S_NAME, MAP_TEXT_S_TYPE, MAP_TEXT_S_TEXT]);
    });
}
