/*
 * Turns a JSON array of numbers into a Serializable2dArray and back. Anything but an array, or a
 * single item that is neither integer nor float, throws, while an empty array passes.
 */
using Korvalo.Engine.Content.Formats;
using Newtonsoft.Json.Linq;

namespace Korvalo.Game.Terrain.Baked;

internal sealed class NumberRowFormat : ContentFormat<Serializable2dArray>
{
    public override Serializable2dArray Read(JToken json) =>
        json is JArray list && list.All(static item => item.Type is JTokenType.Integer or JTokenType.Float)
            ? new Serializable2dArray([.. list.Select(static item => (float)item)])
            : throw new FormatException("A list of numbers is wanted.");

    public override JToken Write(Serializable2dArray value) => new JArray(value.Array);
}
