using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>A world that holds the ground of one trial: triangle meshes, or rows of boxes.</summary>
public sealed class TrialYard : IDisposable
{
    private const int HalfWidth = 2;
    private const float BoxThickness = 0.5f;

    private readonly GroundKind _ground;
    private readonly List<TrackProfile> _tracks = [];

    public TrialYard(GroundKind ground)
    {
        _ground = ground;
        Layers.Arrange(World.Physics.Layers);
        Scene = World.Scenes.Create("yard");
    }

    public World World { get; } = new(isStepped: true);

    public Scene Scene { get; }

    public IReadOnlyList<TrackProfile> Tracks => _tracks;

    /// <summary>Turns a side view into ground that can be ridden on.</summary>
    public SceneObject Build(TrackProfile track)
    {
        _tracks.Add(track);
        SceneObject ground = _ground == GroundKind.Mesh ? CreateMesh(track) : CreateBoxes(track);
        return Scene.Add(ground);
    }

    /// <summary>A single box, in the middle of its object.</summary>
    public SceneObject AddBox(Vector3 place, Vector3 size)
    {
        var box = new SceneObject("box") { Components = { new BoxCollider { Size = size } } };
        box.Transform.Position = place;
        return Scene.Add(box);
    }

    public void Dispose() => World.Dispose();

    /// <summary>Triangles about 1 m wide. An edge runs right under the wheels, as it does on many roads.</summary>
    public static SceneObject CreateMesh(TrackProfile track)
    {
        var mesh = new Mesh("track");
        for (int i = 1; i < track.Points.Count; i++)
        {
            for (int x = -HalfWidth; x < HalfWidth; x++)
            {
                int first = mesh.Vertices.Count;
                (Vector2 from, Vector2 to) = (track.Points[i - 1], track.Points[i]);
                mesh.Vertices.AddRange([At(from, x), At(to, x), At(to, x + 1), At(from, x + 1)]);
                mesh.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
            }
        }

        mesh.Apply();
        return new SceneObject("track") { Components = { new MeshCollider { Mesh = mesh } } };
    }

    /// <summary>A row of boxes, one for each piece of the side view.</summary>
    private static SceneObject CreateBoxes(TrackProfile track)
    {
        var row = new SceneObject("track");
        for (int i = 1; i < track.Points.Count; i++)
        {
            // A box below an edge would make it longer.
            if (track.IsDrop(i)) continue;
            Vector3 start = At(track.Points[i - 1], 0f);
            Vector3 way = At(track.Points[i], 0f) - start;
            Quaternion rotation = Rotations.FromEuler(new Vector3(-MathF.Atan2(way.Y, way.Z) * Rotations.ToDegrees, 0f, 0f));
            Vector3 down = Vector3.Transform(-Vector3.UnitY, rotation);

            var size = new Vector3(2f * HalfWidth, BoxThickness, way.Length());
            var box = new SceneObject($"piece {i}") { Components = { new BoxCollider { Size = size } } };
            box.Transform.SetPose(start + way / 2f + down * (BoxThickness / 2f), rotation);
            row.Children.Add(box);
        }

        return row;
    }

    private static Vector3 At(Vector2 point, float x) => new(x, point.Y, point.X);
}
