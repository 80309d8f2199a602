using Korvalo.Common.Packing;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Shell.Packing;

/// <summary>Writes and reads JSON as <see cref="PlainJson"/> does, and logs what can't be read.</summary>
public static class JsonHelpers
{
    public static string Serialize<T>(T data) => PlainJson.Serialize(data);

    /// <summary>Reads a value. What can't be read is logged and gives the default.</summary>
    public static T? DeserializeObject<T>(string json)
    {
        try
        {
            return PlainJson.Parse<T>(json);
        }
        catch (Exception exception) when (PlainJson.IsUnreadable(exception))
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
            return PlainJson.Parse<T>(json) ?? defaultValue;
        }
        catch (Exception exception) when (PlainJson.IsUnreadable(exception) || exception is IOException or UnauthorizedAccessException)
        {
            D.LogError($"Error getting json: {exception.Message}, {fileName}");
            return defaultValue;
        }
    }
}
