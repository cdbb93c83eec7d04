/*
 * Checks how scripts fill the tables of LoadDataManager. A table's command is followed by its rows
 * and FFFF, and 0001 ends the eventer. Load runs such a code in one frame and insists on a clean
 * end, after which the test reads the table. DataListLoading is tested for stopping at a fault,
 * and random rows for harming nothing but their own script.
 */
namespace Fernway.Tests.Script;

public sealed class TableLoadTests : IDisposable
{
    readonly ContentFolder _content = new();
    readonly EventManager _events;
    readonly LoadDataManager _tables;

    public TableLoadTests()
    {
        _events = _content.Engine.Tree.Persistent.Add<EventManager>();
        _tables = _content.Engine.Tree.Persistent.Add<LoadDataManager>();
    }

    public void Dispose() => _content.Dispose();

    [Fact]
    public void A_table_comes_out_of_its_eventer()
    {
        // Each row is a level, its need in four bytes and two more numbers: 0000003C is 60. The 8
        // below comes from the 4 and 2 of row 3; level 4 has no row and gives 1.
        Load("01F7 0003 | 0001 0000000A 0003 0002 | 0002 00000019 0003 0002 | 0003 0000003C 0004 0002 | FFFF 0001");
        Assert.Equal([10, 25, 60], _tables.m_exp_i);
        Assert.Equal(8, _tables.Exp_GetRogueLikeEnemyGuide(3));
        Assert.Equal(1, _tables.Exp_GetRogueLikeEnemyGuide(4));
    }

    [Fact]
    public void A_shop_offers_what_its_flags_allow()
    {
        // Item 5 carries flag reference 0, which always holds. Item 0078, or 120, carries 001E, so
        // it is offered only once flag 30 is on; the list is worked out at each call.
        Load("01FC 0001 | 0001 0001 0005 0000 FFFF 0007 0078 001E FC19 | FFFF 0001");
        Assert.Equal([5], _tables.Shop_GetItemIDs(1, 0));
        Assert.Empty(_tables.Shop_GetItemIDs(1, 1));
        _events.Flags[30] = true;
        Assert.Equal([120], _tables.Shop_GetItemIDs(1, 1));
    }

    [Fact]
    public void An_effect_keeps_its_fractions()
    {
        // Operands are whole numbers but the table holds floats; a cut to whole numbers would turn
        // 1.5 and 0.5 into 1 and 0.
        Load("0202 0001 | 0000 0001 0000 0096 00 1388 0019 00 0000 0000 00 | FFFF 0001");
        Assert.Equal([1.5f, 0.5f, 1f], _tables.m_eff_f.Cast<float>());
    }

    /// <summary>
    /// Row 5 of a table with one row is reported as row 4, because rows count from 0 inside.
    /// </summary>
    [Theory]
    [InlineData("0001", "does not load its table")]
    [InlineData("01F7 0001 0005 0000000A 0003 0002 FFFF 0001", "row 4 does not fit")]
    [InlineData("01F7 0003 0001", "past its end")]
    public void A_table_that_cannot_be_loaded_stops_the_start(string code, string reason)
    {
        _content.AddScript("ev_data", [], ("EXP", code));
        var loading = _tables.DataListLoading();
        // A broken script is otherwise only logged, but a missing table must stop the start, so
        // the iterator throws on its first step.
        var fault = Assert.Throws<ContentFault>(() => loading.MoveNext());
        Assert.StartsWith("ev_data: eventer EXP", fault.Message);
        Assert.Contains(reason, fault.Message);
    }

    [Fact]
    public void Random_bytes_end_the_script_and_nothing_else()
    {
        var random = new Random(1);
        foreach (var table in LoadDataManager.Tables)
            _content.AddScript(table.Name, ["A", "B", "C"], [.. Enumerable.Range(0, 40).Select(i => ($"{i}", Code(table, i)))]);
        foreach (var table in LoadDataManager.Tables)
            for (var i = 0; i < 40; i++)
            {
                Assert.Equal(0, _events.SetEventer(table.Name, $"{i}"));
                _events.PlayEventAll();
                // Frees the slots, since random code may leave its eventer running; the next
                // SetEventer must get slot 0 again.
                _events.DeleteAllEventer();
            }
        Assert.NotEmpty(_content.Log);

        // Starts with the table's own command in four hexadecimal digits, so that the random bytes
        // are read as its rows.
        string Code(LoadDataManager.Table table, int i)
        {
            var bytes = new byte[random.Next(300)];
            random.NextBytes(bytes);
            // Few rows, small numbers and texts that exist get further into the table.
            for (var at = 0; i % 2 == 0 && at < bytes.Length; at++)
                bytes[at] = (byte)(at % 2 == 0 ? 0 : bytes[at] % 5);
            return $"{(int)table.Command:X4}{Convert.ToHexString(bytes)}";
        }
    }

    /// <summary>
    /// The table must be complete after a single frame, with nothing logged and no slot left
    /// active.
    /// </summary>
    void Load(string code)
    {
        _content.AddScript("ev", ["Text"], ("TABLE", code));
        _events.SetEventer("ev", "TABLE");
        _events.PlayEventAll();
        Assert.Empty(_content.Log);
        Assert.DoesNotContain(_events.Slots, slot => slot.Active);
    }
}
