/*
 * Stores a vector as [x, y, z, w]; NumberList.Read refuses a list of any other length.
 */
using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

internal sealed class Vector4Format : ContentFormat<Vector4>
{
    public override Vector4 Read(JToken json) => new(NumberList.Read(json, 4, 4, "[x, y, z, w]"));

    public override JToken Write(Vector4 value) => NumberList.Write(value.X, value.Y, value.Z, value.W);
}
