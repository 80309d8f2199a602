/*
 * Reads and writes a list of number rows by handing each inner list to one shared NumberRowFormat,
 * so a bad row fails with that format's message.
 */
using Korvalo.Engine.Content.Formats;
using Newtonsoft.Json.Linq;

namespace Korvalo.Game.Terrain.Baked;

internal sealed class NumberSheetFormat : ContentFormat<Serializable3dArray>
{
    private static readonly NumberRowFormat Rows = new();

    public override Serializable3dArray Read(JToken json) =>
        json is JArray list ? new Serializable3dArray([.. list.Select(Rows.Read)]) : throw new FormatException("A list of lists of numbers is wanted.");

    public override JToken Write(Serializable3dArray value) => new JArray(value.Array.Select(Rows.Write));
}
