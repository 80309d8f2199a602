using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.Json;
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels.Sections;

namespace Korvalo.Forge.Levels;

/// <summary>
/// A first design, from the few sections that an idea consists of: "Ledge height=0.75; Jump gap=8 drop=2". Room between them and checkpoints are added.
/// </summary>
internal sealed class DesignDraft
{
    private const int FirstRun = 14;
    private const int Room = 10;

    private static readonly Dictionary<string, string> Tricks = new()
    {
        ["back"] = "backFlips", ["front"] = "frontFlips", ["double"] = "doubleFlips", ["triple"] = "tripleFlips", ["wheelie"] = "wheelieDistance",
    };

    private readonly AssetStore _assets = new();
    private readonly List<string> _lines = [];
    private readonly List<string> _missing = [];

    /// <param name="idea">Its columns by their names.</param>
    public DesignDraft(IReadOnlyDictionary<string, string> idea)
    {
        AddRun(FirstRun);
        int count = 0;
        bool isCheckpointDue = false;
        foreach (string section in Split(idea["sections"], ';'))
        {
            if (isCheckpointDue)
            {
                _lines.Add("{ \"Checkpoint\": {} }");
                AddRun(Room);
            }

            bool isRidden = TryAdd(section);
            isCheckpointDue = isRidden && ++count % 2 == 0;
            if (isRidden) AddRun(Room);
        }

        string tricks = string.Join(", ", Split(idea["tricks"], ',').Select(static trick => trick.Split(' ')).Select(static trick => $"\"{Tricks[trick[0]]}\": {trick[1]}"));
        string challenges = string.Join(",\n      ", Split(idea["missions"], '|').Select(static rules => $"[{string.Join(", ", Split(rules, '+').Select(DescribeRule))}]"));
        Text = $$"""
            {
              "LevelDesign": {
                "id": {{idea["id"]}}, "name": {{JsonSerializer.Serialize(idea["name"])}}, "theme": "{{idea["theme"]}}", "difficulty": "{{idea["difficulty"]}}", "look": "{{idea["look"].Split(' ')[0]}}", "seed": {{idea["id"]}},
                "tricks": { {{tricks}} },
                "sections": [
                  {{string.Join(",\n      ", _lines)}}
                ],
                "challenges": [
                  {{challenges}}
                ]
              }
            }

            """;
    }

    /// <summary>The design's file.</summary>
    public string Text { get; }

    /// <summary>What the idea names and the game doesn't have.</summary>
    public IReadOnlyList<string> Missing => _missing;

    private static string[] Split(string text, char separator) => text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>A time limit of 0 is the time for three stars.</summary>
    private static string DescribeRule(string rule) => $"{{ \"{rule}Challenge\": {(rule == "TimeLimit" ? "{ \"timeLimit\": 0 }" : "{}")} }}";

    private void AddRun(int length) => _lines.Add($"{{ \"Run\": {{ \"length\": {length} }} }}");

    /// <summary>Adds a section. False if it only leads on, or isn't known.</summary>
    private bool TryAdd(string text)
    {
        string[] words = text.Split(' ');
        if (typeof(Section).Assembly.GetType($"{typeof(Section).Namespace}.{words[0]}") is not { } type)
        {
            _missing.Add(words[0]);
            return false;
        }

        IEnumerable<string> parameters = words[1..].Select(word => word.Split('=')).Select(pair => Describe(type, pair[0], pair[1])).OfType<string>();
        string all = string.Join(", ", parameters);
        _lines.Add(all.Length > 0 ? $"{{ \"{type.Name}\": {{ {all} }} }}" : $"{{ \"{type.Name}\": {{}} }}");
        var alone = new LevelDesign { Sections = [new Run { Length = 80f }, (Section)Activator.CreateInstance(type)!] };
        return !LevelMaker.Measure(alone, _assets)[^1].IsPlain;
    }

    /// <summary>A file of the game by its name alone; "none" stands for no file.</summary>
    private string? FindFile(string name, bool isSound = false)
    {
        if (name == "none") return "\"\"";
        string[] places = isSound
            ? [$"sounds/props/{name}.ogg"]
            : [$"templates/props/{name}.json", $"models/{name}.glb", $"models/{name}", $"templates/crowd/{name}.json", $"materials/ramps/{name}.json", $"data/colours/{name}.json"];
        return Array.Find(places, _assets.Has) is { } path ? $"\"{path}\"" : null;
    }

    /// <summary>A parameter as designs have it; none where the game lacks it.</summary>
    private string? Describe(Type section, string name, string value)
    {
        // One model is a list of one where a section takes several.
        FieldInfo? field = Find(name) ?? Find($"{name}s");
        string? text = field?.FieldType switch
        {
            null => null,
            { IsEnum: true } kinds => Array.Find(Enum.GetNames(kinds), kind => kind.Equals(value, StringComparison.OrdinalIgnoreCase)) is { } kind ? $"\"{kind}\"" : null,
            var type when type == typeof(bool) => value,

            // Parts of models and looks go by names that aren't files.
            var type when type == typeof(string) => field.Name is "Part" or "Wheel" or "Look" ? $"\"{value}\"" : FindFile(value, isSound: field.Name == "Sound"),
            var type when type == typeof(List<string>) => value.Split(',').Select(each => FindFile(each)).ToArray() is var files && !files.Contains(null) ? $"[{string.Join(", ", files)}]" : null,
            var type when typeof(IList).IsAssignableFrom(type) || type == typeof(Vector2) => $"[{value.Replace(",", ", ", StringComparison.Ordinal)}]",
            _ => float.Parse(value, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture),
        };
        if (text is null) _missing.Add($"{name} {value}");
        return text is null ? null : $"\"{JsonNamingPolicy.CamelCase.ConvertName(field!.Name)}\": {text}";

        FieldInfo? Find(string name) => section.GetField(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase);
    }
}
