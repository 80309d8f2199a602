using Newtonsoft.Json;

namespace Korvalo.Common.Packing;

/// <summary>JSON as all files and messages have it: public fields and properties by their own names, enumerations as numbers.</summary>
public static class PlainJson
{
    private static readonly JsonSerializerSettings Settings = new() { ObjectCreationHandling = ObjectCreationHandling.Replace };

    public static string Serialize<T>(T data) => JsonConvert.SerializeObject(data, Settings);

    /// <summary>Reads a value, and fails in one of the ways of <see cref="IsUnreadable"/>.</summary>
    public static T? Parse<T>(string json) => JsonConvert.DeserializeObject<T>(json, Settings);

    public static bool IsUnreadable(Exception exception) =>
        exception is JsonException or FormatException or OverflowException or ArgumentException or InvalidCastException;
}
