using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// Models one after the other that carry a track: houses, pipes, boards. What is long or flat follows its line, all other parts of them stay
/// upright. They are stretched a little, so that the last one ends where the track does.
/// </summary>
public sealed class TrackModels : TrackPart
{
    /// <summary>Their upper side is at their origin, in the middle of their length.</summary>
    public List<Template> Models = [];

    /// <summary>Metres from one to the next; 0 is the length of the first model.</summary>
    public float Distance;

    /// <summary>Metres to the side; below 0 is behind the track.</summary>
    public float X;

    /// <summary>Metres above the path.</summary>
    public float Up;

    /// <summary>How large they are, but for their distance.</summary>
    public float Size = 1f;

    /// <summary>Surfaces whose colours change from one to the next, by their names.</summary>
    public Dictionary<string, List<Colour>> Tints = [];

    private SceneObject[] _templates = [];

    internal override void Prepare() => _templates = [.. Models.Select(static model => model.Model)];

    internal override Mesh Build(TrackLand land, Track track, float from, float to)
    {
        TrackModel[] all = [.. Tinting.Mix(land.Colours, Tints).SelectMany(scheme => _templates.Select(model => TrackModel.Of(model, scheme)))];
        (float start, float length) = (land.Line[0].X, land.Line[^1].X - land.Line[0].X);
        float distance = Distance > 0f ? Distance : all[0].Length;
        int count = Math.Max(1, (int)MathF.Round(length / distance));
        float step = length / count;
        var mesh = new Mesh("carriers");
        for (int i = 0; i < count; i++)
        {
            float middle = start + (i + 0.5f) * step;
            if (middle < from || middle >= to) continue;
            var random = new RandomSource(i + 1000 * (int)MathF.Abs(start));
            all[random.Whole(0, all.Length)].AddTo(mesh, track, new Vector3(X, Up, middle), new Vector3(Size, Size, step / distance));
        }

        mesh.Apply();
        return mesh;
    }
}
