using Korvalo.Engine.Scenes;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Writing;

/// <summary>The text of a scene's file, in which single values can be exchanged while all else stays as people wrote it.</summary>
internal sealed class SceneText(AssetStore assets, string text)
{
    private readonly JObject _json = JObject.Parse(text);

    /// <summary>What the file says of a component; none if it comes from a template or from code.</summary>
    public JObject? Find(Component component) => FindObject(component.Object)?[component.Key] as JObject;

    /// <summary>What the file says of an object; none if it comes from a template or from code.</summary>
    public JObject? Find(SceneObject thing) => FindObject(thing) as JObject;

    /// <summary>The whole text with another value in place of one that it holds.</summary>
    public string Exchange(JObject old, JToken fresh)
    {
        int lineStart = FindLine(((IJsonLineInfo)old).LineNumber);
        int start = lineStart + ((IJsonLineInfo)old).LinePosition - 1;
        int end = FindEnd(start);
        int indent = text.AsSpan(lineStart).IndexOfAnyExcept(' ');
        string layout = text.AsSpan(start..end).Contains('\n')
            ? JsonLayout.Write(fresh, indent / 2, start - lineStart - indent)
            : JsonLayout.WriteLine(fresh);
        return text[..start] + layout + text[end..];
    }

    private JToken? FindObject(SceneObject thing)
    {
        JToken? items = thing.Parent is null ? _json["objects"] : FindObject(thing.Parent)?["children"];
        IEnumerable<SceneObject> siblings = thing.Parent?.Children ?? thing.Scene?.Roots ?? (IEnumerable<SceneObject>)[];

        // What the parent got from its template stands in that one's file.
        int before = siblings.Skip(thing.Parent?.Template?.Model.Children.Count ?? 0)
            .TakeWhile(each => each != thing)
            .Count(each => !each.IsGenerated && each.Name == thing.Name);
        return items?.Where(item => GetName(item) == thing.Name).Skip(before).FirstOrDefault();
    }

    private string GetName(JToken item)
    {
        if ((string?)item["name"] is { } name) return name;
        return (string?)item["template"] is { } template ? assets.Load<Template>(template).Model.Name : "";
    }

    private int FindLine(int number)
    {
        int start = 0;
        for (int line = 1; line < number; line++) start = text.IndexOf('\n', start) + 1;
        return start;
    }

    /// <summary>Where the object ends that begins at a place.</summary>
    private int FindEnd(int start)
    {
        int depth = 0;
        bool isInText = false;
        for (int i = start; i < text.Length; i++)
        {
            if (isInText && text[i] == '\\') i++;
            else if (text[i] == '"') isInText = !isInText;
            else if (!isInText && text[i] == '{') depth++;
            else if (!isInText && text[i] == '}' && --depth == 0) return i + 1;
        }

        return text.Length;
    }
}
