using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content;

/// <summary>A line of a content file, to name in the log.</summary>
internal readonly record struct ContentPlace(string File, int Line)
{
    public static ContentPlace Of(string file, JToken token) => new(file, ((IJsonLineInfo)token).LineNumber);

    public override string ToString() => $"{File}:{Line}";
}
