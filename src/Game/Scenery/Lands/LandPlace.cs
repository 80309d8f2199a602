using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Where something is to stand and in which colours, found on another thread. Angles in degrees; pitch lifts its nose.</summary>
/// <param name="Side">Metres to the right of the track, where the camera stands; below 0 is behind it.</param>
internal readonly record struct LandPlace(
    Template Template, ColourScheme Colours, Vector3 Position, float Turn, float Pitch = 0f, float Size = 1f, float Side = LandPlace.Eye)
{
    /// <summary>In metres: so far beside the track the camera mostly stands.</summary>
    private const float Eye = 13f;

    /// <summary>In metres: what is nearer to the camera lies below the picture.</summary>
    private const float LeastDistance = 6.5f;

    /// <summary>The share of the picture's height that a metre takes at a distance of one metre.</summary>
    private const float Magnification = 1.64f;

    /// <summary>In the land's space.</summary>
    public Matrix4x4 ToLand => Matrix4x4.CreateScale(Size) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);

    private Quaternion Rotation => Rotations.FromEuler(new Vector3(-Pitch, Turn, 0f));

    public void Fill(SceneObject land)
    {
        SceneObject thing = Create();
        thing.Transform.SetPose(Position, Rotation);
        thing.Transform.LocalScale = new Vector3(Size);
        land.Children.Add(thing);
        foreach (MeshRenderer part in thing.GetAllInChildren<MeshRenderer>()) part.Mesh = Simplify(part.Mesh, part.WorldBounds);
    }

    /// <summary>Makes what is to stand there, which then belongs nowhere yet.</summary>
    public SceneObject Create()
    {
        SceneObject thing = Template.Create();
        thing.IsGenerated = true;
        Colours.Paint(thing);
        return thing;
    }

    /// <summary>What never looks large has its simpler mesh for good.</summary>
    /// <param name="room">That it takes there.</param>
    public Mesh? Simplify(Mesh? mesh, in Bounds room)
    {
        if (mesh?.Far is not { } far) return mesh;
        float closeness = Magnification / MathF.Max(LeastDistance, Eye - Side);
        return MathF.Max(room.Size.X, MathF.Max(room.Size.Y, room.Size.Z)) * closeness < mesh.FarSize ? far : mesh;
    }
}
