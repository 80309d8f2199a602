using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Where something is to stand and in which colours, found on another thread. Angles in degrees; pitch lifts its nose.</summary>
internal readonly record struct LandPlace(
    Template Template, ColourScheme Colours, Vector3 Position, float Turn, float Pitch = 0f, float Size = 1f)
{
    public void Fill(SceneObject land)
    {
        SceneObject thing = Template.Create();
        thing.IsGenerated = true;
        thing.Transform.SetPose(Position, Rotations.FromEuler(new Vector3(-Pitch, Turn, 0f)));
        thing.Transform.LocalScale = new Vector3(Size);
        Colours.Paint(thing);
        land.Children.Add(thing);
    }
}
