/*
 * Stores a vector as [x, y]; NumberList.Read refuses a list of any other length.
 */
using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

internal sealed class Vector2Format : ContentFormat<Vector2>
{
    public override Vector2 Read(JToken json) => new(NumberList.Read(json, 2, 2, "[x, y]"));

    public override JToken Write(Vector2 value) => NumberList.Write(value.X, value.Y);
}
