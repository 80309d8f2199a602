/*
 * Looks up properties that may be absent, all by way of Find. An absent one gives null, an empty
 * text, no items or the caller's own value, so that readers can go on with ?? instead of testing
 * first. A property of the wrong kind, such as a number in place of a text, still throws.
 */
using System.Numerics;
using System.Text.Json;

namespace Korvalo.Engine.Models;

/// <summary>Reads what a .glb file may leave out.</summary>
internal static class GlbJson
{
    /// <summary>
    /// The element itself must be a JSON object, as TryGetProperty throws on other kinds.
    /// </summary>
    public static JsonElement? Find(this JsonElement element, string name) =>
        element.TryGetProperty(name, out JsonElement found) ? found : null;

    public static int? FindNumber(this JsonElement element, string name) => element.Find(name)?.GetInt32();

    public static string FindText(this JsonElement element, string name) => element.Find(name)?.GetString() ?? "";

    public static IEnumerable<JsonElement> FindAll(this JsonElement element, string name) =>
        element.Find(name) is { } list ? list.EnumerateArray() : [];

    public static IEnumerable<int> FindNumbers(this JsonElement element, string name) =>
        element.FindAll(name).Select(static number => number.GetInt32());

    public static Vector3 FindVector(this JsonElement element, string name, Vector3 otherwise) =>
        element.Find(name) is { } v ? new Vector3(v[0].GetSingle(), v[1].GetSingle(), v[2].GetSingle()) : otherwise;

    public static Vector4 FindVector(this JsonElement element, string name, Vector4 otherwise) =>
        element.Find(name) is { } v ? new Vector4(v[0].GetSingle(), v[1].GetSingle(), v[2].GetSingle(), v[3].GetSingle()) : otherwise;
}
