using System.Numerics;
using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>Turns in degrees about x, y and z.</summary>
internal sealed class RotationFormat : ContentFormat<Quaternion>
{
    public override Quaternion Read(JToken json) => Rotations.FromEuler(new Vector3(NumberList.Read(json, 3, 3, "[x, y, z] in degrees")));

    public override JToken Write(Quaternion value)
    {
        // A hundred-thousandth of a degree is beyond what the turn itself can tell.
        Vector3 degrees = Rotations.ToEuler(value);
        return NumberList.Write(MathF.Round(degrees.X, 4) + 0f, MathF.Round(degrees.Y, 4) + 0f, MathF.Round(degrees.Z, 4) + 0f);
    }
}
