using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A plank that tips under the bike's weight.</summary>
public sealed class SeeSaw : Section
{
    private const float Width = 2.4f;

    [Range(5, 14)]
    public float Length = 8f;

    /// <summary>Metres from the ground to the axle.</summary>
    [Range(0.4, 2.5)]
    public float Height = 1f;

    /// <summary>Something else than boards, as long as they are.</summary>
    public string Model = "";

    /// <summary>What carries it, across the way; without one two barrels do.</summary>
    public string Stand = "";

    public override void Build(LevelDraft draft)
    {
        float tilt = MathF.Asin(2f * Height / Length) * Rotations.ToDegrees, reach = Length / 2f * MathF.Cos(tilt * Rotations.ToRadians);
        Vector2 foot = draft.Pen.Straight(3f).End;
        var axle = new Vector3(0f, foot.Y + Height, foot.X + reach);

        AddPlank(draft, axle, Length, tilt, Model);
        foreach (float side in Stand.Length > 0 ? (ReadOnlySpan<float>)[0f] : [-1f, 1f])
        {
            SceneObject stand = draft.Place("Stand", Stand.Length > 0 ? Stand : "models/barrel.glb", new Vector3(side * 0.7f, foot.Y, axle.Z));
            stand.Transform.LocalScale = new Vector3(1f, (Height - 0.14f) / LevelDraft.GetTop(stand), 1f);
        }

        draft.Reserve(foot.X, foot.X + 2f * reach);
        draft.Pen.Straight(2f * reach + 4f);
    }

    public override float GetEndSpeed(float speed, float length) => 25f;

    /// <summary>Puts something long onto an axle, with its near end down.</summary>
    /// <param name="tilt">Degrees that it can tip to either side.</param>
    /// <param name="model">Something else than boards.</param>
    internal static void AddPlank(LevelDraft draft, Vector3 axle, float length, float tilt, string model = "")
    {
        SceneObject plank = draft.AddDeck("See-saw", axle + new Vector3(0f, 0.06f, 0f), length, Width, model);

        // So thin that its end is no step, and no wheel gets under it.
        const float thickness = 0.08f;
        BoxCollider box = plank.Get<BoxCollider>()!;
        (box.Centre, box.Size) = (new Vector3(0f, -thickness / 2f, 0f), box.Size with { Y = thickness });
        plank.Transform.LocalRotation = Rotations.FromEuler(new Vector3(-tilt, 0f, 0f));

        // Its near end is the heavier one, so that it waits for the next rider.
        LevelDraft.Loosen(plank, new RigidBody { Mass = 110f, AngularDrag = 0.6f, CentreOfMass = new Vector3(0f, 0f, -0.3f) });
        plank.Components.Add(new HingeJoint { HasLimits = true, LowestAngle = 0f, HighestAngle = 2f * tilt });
    }
}
