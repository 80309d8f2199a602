/*
 * Stores a vector as [x, y, z]; NumberList.Read refuses a list of any other length.
 */
using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

internal sealed class Vector3Format : ContentFormat<Vector3>
{
    public override Vector3 Read(JToken json) => new(NumberList.Read(json, 3, 3, "[x, y, z]"));

    public override JToken Write(Vector3 value) => NumberList.Write(value.X, value.Y, value.Z);
}
