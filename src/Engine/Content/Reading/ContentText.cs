using Korvalo.Engine.Diagnostics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Reading;

/// <summary>Reads JSON with its line numbers. A file that is no JSON is logged and gives nothing.</summary>
internal static class ContentText
{
    private static readonly JsonLoadSettings Settings = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };

    /// <summary>Reads a file that holds an object.</summary>
    public static JObject? Read(AssetFile file)
    {
        JToken? json = Read(file.FullPath, file.Path);
        if (json is not null and not JObject) Log.Error("An object in { } is wanted here.", ContentPlace.Of(file.Path, json));
        return json as JObject;
    }

    /// <param name="path">Its path in the content folder, for the log.</param>
    public static JToken? Read(string file, string path)
    {
        try
        {
            using var reader = new JsonTextReader(new StreamReader(file)) { DateParseHandling = DateParseHandling.None };
            JToken json = JToken.ReadFrom(reader, Settings);

            // The reader complains of what stands behind the end only when it gets there.
            while (reader.Read())
            {
            }

            return json;
        }
        catch (JsonReaderException exception)
        {
            // The library adds path and place, which are given in front already.
            int end = exception.Message.IndexOf(" Path '", StringComparison.Ordinal);
            Log.Error(end < 0 ? exception.Message : exception.Message[..end], new ContentPlace(path, exception.LineNumber));
            return null;
        }
    }
}
