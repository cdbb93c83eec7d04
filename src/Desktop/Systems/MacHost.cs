/*
 * Detects the language through direct CoreFoundation calls and hands addresses to the "open"
 * command; preparing, complaining and mouse releases keep the base class's behaviour.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Fernway.Desktop.Systems;

/// <summary>macOS.</summary>
sealed partial class MacHost : Host
{
    const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    public override string FontAdvice => "Enable Hiragino Sans in Font Book.";

    /// <summary>A program that the Finder starts has no LANG, so the first of the preferred languages decides.</summary>
    public override bool SpeaksJapanese
    {
        get
        {
            var languages = CFLocaleCopyPreferredLanguages();
            // An empty list gives 0, which the next line takes for "not Japanese" before any
            // string is read.
            var first = CFArrayGetCount(languages) > 0 ? CFArrayGetValueAtIndex(languages, 0) : 0;
            // Only the first two characters count, so "ja" and "ja-JP" both match.
            var japanese = first != 0 && CFStringGetCharacterAtIndex(first, 0) == 'j' && CFStringGetCharacterAtIndex(first, 1) == 'a';
            // A Copy function makes its caller the owner of the array. The string inside belongs
            // to the array, so it has to be read before this.
            CFRelease(languages);
            return japanese;
        }
    }

    protected override ProcessStartInfo Opener(string url) => new("open", [url]);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint index);

    [LibraryImport(CoreFoundation)]
    private static partial ushort CFStringGetCharacterAtIndex(nint text, nint index);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint owned);
}
