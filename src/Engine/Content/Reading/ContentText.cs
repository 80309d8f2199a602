using Korvalo.Engine.Diagnostics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Reading;

/// <summary>Reads JSON with its line numbers. A file that is no JSON is logged and gives nothing.</summary>
internal static class ContentText
{
    private static readonly JsonLoadSettings Settings = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };

    public static JObject? Read(AssetFile file)
    {
        try
        {
            using var reader = new JsonTextReader(new StreamReader(file.FullPath)) { DateParseHandling = DateParseHandling.None };
            var json = JToken.ReadFrom(reader, Settings);
            if (json is JObject all) return all;
            Log.Error("An object in { } is wanted here.", ContentPlace.Of(file.Path, json));
        }
        catch (JsonReaderException exception)
        {
            // The library adds path and place, which are given in front already.
            int end = exception.Message.IndexOf(" Path '", StringComparison.Ordinal);
            Log.Error(end < 0 ? exception.Message : exception.Message[..end], new ContentPlace(file.Path, exception.LineNumber));
        }

        return null;
    }
}
