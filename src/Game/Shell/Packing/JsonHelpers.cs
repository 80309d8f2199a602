using Korvalo.Engine.Content;
using Newtonsoft.Json;

namespace Korvalo.Game.Shell.Packing;

/// <summary>
/// Writes and reads JSON the one way that all of the game's files and messages have: public fields and properties by their
/// own names, enumerations as numbers.
/// </summary>
public static class JsonHelpers
{
    private static readonly JsonSerializerSettings Settings = new() { ObjectCreationHandling = ObjectCreationHandling.Replace };

    public static string Serialize<T>(T data) => JsonConvert.SerializeObject(data, Settings);

    /// <summary>Reads a value. What can't be read is logged and gives the default.</summary>
    public static T? DeserializeObject<T>(string json)
    {
        try
        {
            return Parse<T>(json);
        }
        catch (Exception exception) when (IsUnreadable(exception))
        {
            D.Log(json);
            D.LogError("Error getting json: " + exception.Message);
            return default;
        }
    }

    /// <summary>Reads a file of the content folder "Json". What is missing or can't be read is logged and gives the default.</summary>
    public static T GetDataFromJsonJson<T>(string fileName, T defaultValue)
    {
        try
        {
            string json = File.ReadAllText(ContentFolder.Find(Path.Combine("Json", fileName + ".json")));
            return Parse<T>(json) ?? defaultValue;
        }
        catch (Exception exception) when (IsUnreadable(exception) || exception is IOException or UnauthorizedAccessException)
        {
            D.LogError($"Error getting json: {exception.Message}, {fileName}");
            return defaultValue;
        }
    }

    /// <summary>Reads a value, and fails in one of the ways of <see cref="IsUnreadable"/>.</summary>
    internal static T? Parse<T>(string json) => JsonConvert.DeserializeObject<T>(json, Settings);

    internal static bool IsUnreadable(Exception exception) =>
        exception is JsonException or FormatException or OverflowException or ArgumentException or InvalidCastException;
}
