using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Sources write a command without the "EV_" that it has in the code.</summary>
static class CommandNames
{
    public static string InSource(this EventNames command) => Enum.GetName(command)?["EV_".Length..] ?? $"{command}";
}
