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

    public void Fill(SceneObject land)
    {
        SceneObject thing = Template.Create();
        thing.IsGenerated = true;
        thing.Transform.SetPose(Position, Rotations.FromEuler(new Vector3(-Pitch, Turn, 0f)));
        thing.Transform.LocalScale = new Vector3(Size);
        Colours.Paint(thing);
        land.Children.Add(thing);
        Simplify(thing);
    }

    /// <summary>What never looks large has its simpler meshes for good.</summary>
    private void Simplify(SceneObject thing)
    {
        float closeness = Magnification / MathF.Max(LeastDistance, Eye - Side);
        foreach (MeshRenderer part in thing.GetAllInChildren<MeshRenderer>())
        {
            if (part.Mesh?.Far is not { } far) continue;
            Vector3 size = part.WorldBounds.Size;
            if (MathF.Max(size.X, MathF.Max(size.Y, size.Z)) * closeness < part.Mesh.FarSize) part.Mesh = far;
        }
    }
}
