using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>The top or bottom of a sculpted body. Its numbers lie over it as seen from above, and fade towards its edges.</summary>
internal sealed class WebEnd
{
    private const float Smallest = 0.0001f;

    private readonly WebPlan _plan;
    private readonly Vector3[] _ring;
    private readonly WebFace _face;
    private readonly Vector3 _normal;
    private readonly bool _isNoisy;
    private readonly Vector2 _min;
    private readonly Vector2 _max;
    private readonly Vector2 _size;

    public WebEnd(WebPlan plan, Vector3[] ring, int slot, Vector3 normal)
    {
        (_plan, _ring, _face, _normal, _isNoisy) = (plan, ring, plan.Faces[slot], normal, plan.WebFaceNoisy(slot));
        Vector2[] places = [.. ring.Select(SeenFromAbove)];
        (_min, _max) = (places.Aggregate(Vector2.Min), places.Aggregate(Vector2.Max));
        _size = Vector2.Max(_max - _min, new Vector2(Smallest));
    }

    /// <summary>Brings a place of the flat face to where it was sculpted to.</summary>
    public Vector3 Place(Vector3 flat)
    {
        Vector2 place = SeenFromAbove(flat), share = (place - _min) / _size;
        float border = DistanceToRingXZ(place);
        Vector3 point = flat + _normal * (WebCapEdgeWeight(place, border) * WebLattice.WebDisplacementAt(_face, share.X, share.Y));
        if (!_isNoisy) return point;
        float fade = MathF.Max(Smallest, MathF.Min(_size.X, _size.Y) / 10f);
        return point + _normal * (WebFaces.WebNoiseAt(_plan.Surface.Noise, point) * Numbers.SmoothStep(border / fade));
    }

    private static Vector2 SeenFromAbove(Vector3 place) => new(place.X, place.Z);

    /// <summary>1 all over a face with right angles; less where its edge runs within its size.</summary>
    private float WebCapEdgeWeight(Vector2 place, float border)
    {
        Vector2 room = Vector2.Min(place - _min, _max - place);
        float most = MathF.Min(room.X, room.Y);
        return most <= 1e-5f ? 0f : Numbers.Clamp01(border / most);
    }

    private float DistanceToRingXZ(Vector2 place)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < _ring.Length; i++)
        {
            Vector2 start = SeenFromAbove(_ring[i]), way = SeenFromAbove(_ring[(i + 1) % _ring.Length]) - start;
            float length = way.LengthSquared();
            float share = length <= 1e-9f ? 0f : Numbers.Clamp01(Vector2.Dot(place - start, way) / length);
            nearest = MathF.Min(nearest, Vector2.Distance(place, start + way * share));
        }

        return nearest;
    }
}
