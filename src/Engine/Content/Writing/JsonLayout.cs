using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Writing;

/// <summary>Lays JSON out for people: what fits on a line stands on one, all else on a line for each member.</summary>
internal static class JsonLayout
{
    private const int LineLength = 120;

    public static string Write(JToken json)
    {
        var text = new StringBuilder();
        Write(text, json, 0, 0);
        return text.Append('\n').ToString();
    }

    /// <summary>For a place in a text.</summary>
    /// <param name="depth">By how many steps its line is indented.</param>
    /// <param name="used">How much of the line stands before it.</param>
    public static string Write(JToken json, int depth, int used)
    {
        var text = new StringBuilder();
        Write(text, json, depth, used);
        return text.ToString();
    }

    /// <summary>On one line, with a space inside braces but not inside brackets.</summary>
    public static string WriteLine(JToken json) => json switch
    {
        JObject { Count: 0 } => "{}",
        JObject members => $"{{ {string.Join(", ", members.Properties().Select(WriteMember))} }}",
        JArray items => $"[{string.Join(", ", items.Select(WriteLine))}]",
        JValue { Value: float number } => WriteNumber(number),
        JValue { Value: double number } => WriteNumber((float)number),
        _ => json.ToString(Formatting.None),
    };

    private static string WriteMember(JProperty member) => $"{JsonConvert.ToString(member.Name)}: {WriteLine(member.Value)}";

    /// <param name="used">How much of the line stands before it.</param>
    private static void Write(StringBuilder text, JToken json, int depth, int used)
    {
        string line = WriteLine(json);
        bool fits = depth > 0 && !HoldsObjects(json) && depth * 2 + used + line.Length < LineLength;
        if (fits || json is not JContainer { HasValues: true } container)
        {
            text.Append(line);
            return;
        }

        text.Append(json is JObject ? '{' : '[');
        foreach (JToken item in container.Children())
        {
            text.Append(item == container.First ? "\n" : ",\n").Append(' ', depth * 2 + 2);
            string name = item is JProperty member ? $"{JsonConvert.ToString(member.Name)}: " : "";
            Write(text.Append(name), item is JProperty { Value: var value } ? value : item, depth + 1, name.Length);
        }

        text.Append('\n').Append(' ', depth * 2).Append(json is JObject ? '}' : ']');
    }

    /// <summary>Objects of a scene stand on lines of their own, so that a change of one is a change of one line.</summary>
    private static bool HoldsObjects(JToken json) => json switch
    {
        JArray { Parent: JProperty { Name: "objects" or "children" } } => true,
        JObject members => members["children"] is not null,
        _ => false,
    };

    private static string WriteNumber(float number) => number == 0f ? "0" : number.ToString("R", CultureInfo.InvariantCulture);
}
