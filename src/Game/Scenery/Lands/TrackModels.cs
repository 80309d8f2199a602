using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// Models one after the other that carry a track: houses, pipes, boards. Their long parts follow its line, what is short stays upright. They
/// are stretched a little, so that the last one ends where the track does.
/// </summary>
public sealed class TrackModels : TrackPart
{
    /// <summary>Their upper side is at their origin, in the middle of their length.</summary>
    public List<Mesh> Models = [];

    /// <summary>Metres from one to the next; 0 is the length of the first model.</summary>
    public float Distance;

    /// <summary>Metres to the side; below 0 is behind the track.</summary>
    public float X;

    /// <summary>Metres above the path.</summary>
    public float Up;

    /// <summary>They keep their shape, and stand below the lowest place of the path above them. Else they bend with it.</summary>
    public bool AreStiff;

    /// <summary>Surfaces whose colours change from one to the next, by their names.</summary>
    public Dictionary<string, List<Colour>> Tints = [];

    private readonly Lock _lock = new();
    private TrackModel[]? _all;

    internal override Mesh? Build(TrackLand land, Track track, float from, float to)
    {
        TrackModel[] all = Prepare(land.Colours);
        if (all.Length == 0) return null;
        (float start, float length) = (land.Line[0].X, land.Line[^1].X - land.Line[0].X);
        float distance = Distance > 0f ? Distance : Models[0].Bounds.Size.Z;
        int count = Math.Max(1, (int)MathF.Round(length / distance));
        float step = length / count;
        var mesh = new Mesh("models");
        for (int i = 0; i < count; i++)
        {
            float middle = start + (i + 0.5f) * step;
            if (middle < from || middle >= to) continue;
            var random = new RandomSource(i + 1000 * (int)MathF.Abs(start));
            all[random.Whole(0, all.Length)].AddTo(mesh, track, new Vector3(X, Up, middle), step / distance, AreStiff);
        }

        mesh.Apply();
        return mesh;
    }

    private TrackModel[] Prepare(ColourScheme colours)
    {
        lock (_lock)
        {
            return _all ??= [.. Tinting.Mix(colours, Tints).SelectMany(scheme => Models.Select(model => new TrackModel(scheme.Paint(model))))];
        }
    }
}
