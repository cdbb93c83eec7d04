/*
 * Loads the real content through the managers to show that it is complete: the tables through the
 * DataListLoading iterator, and the named texts in both languages. A table or text missing from
 * the content fails here.
 */
namespace Fernway.Tests.Script;

/// <summary>The game's own content, as it is built.</summary>
public sealed class StoryPackTests : IDisposable
{
    readonly Engine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void All_tables_load_one_a_frame()
    {
        var events = _engine.Tree.Persistent.Add<EventManager>();
        var tables = _engine.Tree.Persistent.Add<LoadDataManager>();
        var loading = tables.DataListLoading();
        // Each MoveNext loads one table and yields -1, so the caller can spread the work over
        // frames. A table added to or taken from the game changes this 29.
        for (var table = 0; table < 29; table++)
        {
            Assert.True(loading.MoveNext());
            Assert.Equal(-1, loading.Current);
        }
        Assert.False(loading.MoveNext());
        Assert.DoesNotContain(events.Slots, slot => slot.Active);
        Assert.Equal("かぎ棒", tables.Item_GetName(1));
    }

    [Fact]
    public void Every_named_text_is_there_in_both_languages()
    {
        // Takes the ids from the public constants by reflection, so a new name is checked without
        // a change here. GetRawConstantValue throws for a field that is no constant.
        foreach (var id in typeof(LocaleTextNames).GetFields().Select(field => (int)field.GetRawConstantValue()!))
        {
            Assert.NotEqual("", LocaleTextNames.GetLocaleText(id, eLocaleLanguage.JP));
            Assert.NotEqual("", LocaleTextNames.GetLocaleText(id, eLocaleLanguage.EN));
        }
        Assert.Equal("", LocaleTextNames.GetLocaleText(-1));
    }
}
