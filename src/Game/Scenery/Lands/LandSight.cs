using System.Numerics;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Tells which land is seen from a way: the camera moves along on its right side and looks to the left.</summary>
public sealed class LandSight
{
    /// <summary>In metres along the way, from one place that is looked from to the next.</summary>
    private const float Step = 20f;

    /// <summary>In metres to the right of the way, where the picture ends even when the camera draws back.</summary>
    private const float Front = 40f;

    /// <summary>In metres: so far ahead and back the picture reaches there, and so much farther with each metre to the left.</summary>
    private const float Reach = 80f;

    private const float Opening = 4f;

    private readonly (Vector2 Place, Vector2 Ahead)[] _places;

    public LandSight(PiecePath way)
    {
        _places = new (Vector2, Vector2)[(int)(way.Length / Step) + 2];
        for (int i = 0; i < _places.Length; i++)
        {
            Vector3 place = way.Lay(new Vector3(0f, 0f, i * Step)), right = way.Lay(new Vector3(1f, 0f, i * Step)) - place;
            _places[i] = (new Vector2(place.X, place.Z), new Vector2(-right.Z, right.X));
        }
    }

    /// <param name="place">In the world.</param>
    public bool IsSeen(Vector3 place)
    {
        foreach ((Vector2 from, Vector2 ahead) in _places)
        {
            Vector2 off = new Vector2(place.X, place.Z) - from;
            float left = Front - (off.X * ahead.Y - off.Y * ahead.X);
            if (left > 0f && MathF.Abs(Vector2.Dot(off, ahead)) < Reach + Opening * left) return true;
        }

        return false;
    }
}
