using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>The far row of a dream: a blanket, and somebody as large as mountains who sleeps below it.</summary>
public sealed class Sleeper : LandPart
{
    /// <summary>Metres, so that the pieces that it is built of end at seams.</summary>
    private const float Patch = 8f;

    /// <summary>Metres from one head to the next, and from the track to the middle of the body.</summary>
    private const float Distance = 420f, Away = 165f;

    private const float End = 320f;

    /// <summary>The height of the body, by the metres from its head to its feet.</summary>
    private static readonly Curve Body = new(
        new CurveKey(-20f, 0f), new CurveKey(10f, 7f), new CurveKey(34f, 24f), new CurveKey(52f, 25f), new CurveKey(70f, 17f), new CurveKey(88f, 20f),
        new CurveKey(100f, 27f), new CurveKey(113f, 16f), new CurveKey(122f, 15f), new CurveKey(131f, 32f), new CurveKey(138f, 29f), new CurveKey(148f, 2f), new CurveKey(170f, 0f));

    /// <summary>It looks up at the sky, and stands in the middle of its pillow.</summary>
    public Template? Head;

    public float HeadSize = 2f;

    internal override bool IsInFarRow => true;

    internal override LandPiece Build(LandView view, ILandFloor floor, float from, float to)
    {
        LandShape blanket = Quilt.Shape((-End, LandView.Back + Patch), (from, to), Patch, HeightAt).Move(floor.LayFar);
        return new LandPiece(Head is null ? [] : [.. FindHeads()], blanket.ToMesh("blanket", view.Colours, 40f));

        float HeightAt(float x, float z)
        {
            Vector3 place = floor.LayFar(new Vector3(x, 0f, z));
            float side = (x + Away) / 27f, along = z - GetHead(view, floor, z);
            return view.PlainAt(floor, x, z) + view.Roll * view.RollAt(place.X, place.Z) + view.FarSize * Body.At(along) * MathF.Exp(-side * side);
        }

        IEnumerable<LandPlace> FindHeads()
        {
            float z = GetHead(view, floor, to - 20f);
            if (z < from || z >= to) yield break;
            Vector3 place = floor.LayFar(new Vector3(5f - Away, view.PlainAt(floor, -Away, z), z));
            yield return new LandPlace(Head!, view.Colours, place, floor.GetFarFrame(z)?.Heading ?? 0f, Size: HeadSize * view.FarSize);
        }
    }

    /// <summary>Where the last head before a place lies, so that its feet may still reach there.</summary>
    private static float GetHead(LandView view, ILandFloor floor, float z)
    {
        // Round a track with bends the row ends where it began.
        float round = floor.GetFarFrame(0f) is null ? 0f : floor.Far.To - BentFloor.FarOverlap;
        float first = (round > 0f ? 0f : view.Line[0].X) + 60f + view.Seed * 17 % 40;
        float distance = round > 0f ? round / MathF.Max(1f, MathF.Round(round / Distance)) : Distance;
        return first + MathF.Floor((z + 20f - first) / distance) * distance;
    }
}
