/*
 * Checks the two binary formats behind scripts: EventFile with eventers and their code, and
 * StringFile with texts. Hand-written bytes are read, compared and written back, which must give
 * the same bytes again. Damaged and random input then shows that a reader either returns or throws
 * ContentFault, and nothing else.
 */
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Script;

public class ScriptFileTests
{
    /// <summary>MAIN turns on flag 5, jumps over flag 6 and waits a frame; SUB does nothing.</summary>
    const string TwoEventers = "02 4D41494E0A 5355420A 0000000D0019 000000260004" +
        "| 0002 0000 000D 000B0005 0002010005 000B0006 00090001 0001 | 0000 0001";

    /// <summary>
    /// Eleven zero bytes, a count of 3 in four bytes, then each text behind a two-byte length that
    /// includes its closing zero: "HP" has length 3. The texts are UTF-8, so "、" takes three bytes
    /// and "a、b" has length 6.
    /// </summary>
    const string ThreeTexts = "0000000000000000000000 00000003 0001 00 0003 485000 0006 61E380816200";

    [Fact]
    public void An_event_file_is_written_as_it_was_read()
    {
        var file = EventFile.Read("ev", Hex(TwoEventers));
        Assert.Equal(["MAIN", "SUB"], file.Eventers.Select(e => e.Name));
        // The block list stands before the code and is not part of it: SUB's 0000 says that it has
        // no blocks, which leaves 0001 as code. Names are compared with case, so "main" finds
        // nothing.
        Assert.Equal([0, 13], file.Find("MAIN")!.Blocks);
        Assert.Equal(Hex("0001"), file.Find("SUB")!.Code.ToArray());
        Assert.Null(file.Find("main"));
        Assert.Equal(Hex(TwoEventers), file.Write());
    }

    [Fact]
    public void Of_two_eventers_with_one_name_the_last_counts()
    {
        var file = new EventFile("ev", [new("A", [], new byte[] { 0, 1 }), new("A", [], new byte[] { 0, 0 })]);
        Assert.Equal(new byte[] { 0, 0 }, EventFile.Read("ev", file.Write()).Find("A")!.Code.ToArray());
    }

    /// <summary>
    /// The same bytes give a different third text by language: English turns "、" into a comma while
    /// reading, and the file itself keeps "、".
    /// </summary>
    [Theory]
    [InlineData(eLocaleLanguage.JP, "a、b")]
    [InlineData(eLocaleLanguage.EN, "a,b")]
    public void Texts_keep_their_bytes(eLocaleLanguage language, string third)
    {
        Assert.Equal(["", "HP", third], StringFile.Read("str", Hex(ThreeTexts), language));
        Assert.Equal(Hex(ThreeTexts), StringFile.Write(["", "HP", "a、b"]));
    }

    [Fact]
    public void Damaged_files_are_refused_by_name()
    {
        var event_ = Hex(TwoEventers);
        var strings = Hex(ThreeTexts);
        // Every cut, from no bytes to one byte short, must be noticed. Assert.Throws accepts only
        // ContentFault itself, so an index error from reading too far would fail here.
        for (var length = 0; length < event_.Length; length++)
            Assert.StartsWith("ev: ", Assert.Throws<ContentFault>(() => EventFile.Read("ev", event_[..length])).Message);
        for (var length = 0; length < strings.Length; length++)
            Assert.StartsWith("str: ", Assert.Throws<ContentFault>(() => StringFile.Read("str", strings[..length], 0)).Message);
    }

    [Fact]
    public void Random_bytes_end_in_a_fault_or_a_file()
    {
        // The fixed seed makes a failing round come back on the next run.
        var random = new Random(1);
        for (var i = 0; i < 20_000; i++)
        {
            var bytes = new byte[random.Next(200)];
            random.NextBytes(bytes);
            // Few eventers and many line feeds get further into the file.
            if (i % 2 == 0)
                for (var at = 0; at < bytes.Length; at++)
                    bytes[at] = (byte)(at == 0 ? 2 : random.Next(4) == 0 ? '\n' : bytes[at] & 15);
            try
            {
                // Returning normally is as good as a ContentFault; any other exception leaves the
                // loop and fails the test.
                EventFile.Read("ev", bytes);
                StringFile.Read("str", bytes, 0);
            }
            catch (ContentFault)
            {
            }
        }
    }
}
