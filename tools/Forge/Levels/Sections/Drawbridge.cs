using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A bridge that opens and shuts. Shut it is a road, and half open a ramp for those who are fast.</summary>
public sealed class Drawbridge : Section
{
    /// <summary>Metres of its end that lie on the far bank.</summary>
    private const float Support = 0.35f;

    [Range(7, 14)]
    public float Length = 10f;

    /// <summary>Seconds from one time that it is shut to the next.</summary>
    [Range(2.5, 12)]
    public float Period = 5f;

    /// <summary>Degrees that it opens.</summary>
    [Range(10, 70)]
    public float Angle = 38f;

    [Range(2, 30)]
    public float Depth = 4f;

    public bool Water = true;

    /// <summary>Has the nodes "leaf", which is ridden, "beam" and "rod", or is a leaf itself. It begins at its origin.</summary>
    public string Model = "models/drawbridge.glb";

    /// <summary>Metres of the model's leaf.</summary>
    [Range(2, 40)]
    public float Leaf = 10f;

    /// <summary>Who works it from an island behind it, with the nodes "arm", which lifts his cup as the bridge opens, and "lid". None leaves it alone.</summary>
    public string Keeper = "models/keeper.glb";

    public override IEnumerable<Section> Trials =>
    [
        new Drawbridge { Length = 8f, Period = 6f },
        new Drawbridge { Length = 12f, Period = 2.6f },
        new Drawbridge { Length = 14f, Period = 3f },
    ];

    public override void Build(LevelDraft draft)
    {
        const float thickness = 0.3f, play = 0.03f, width = 2.5f;
        float size = Length / Leaf;
        Vector2 edge = draft.Pen.Straight(4f).End;
        draft.Dig(Length - Support, 0f, Depth, Water);
        draft.Pen.Straight(6f);
        draft.Reserve(edge.X - 6f, edge.X + 3f);

        SceneObject bridge = draft.Place("Drawbridge", Model, new Vector3(0f, edge.Y + play, edge.X));
        bridge.Transform.LocalScale = new Vector3(size);
        SceneObject leaf = bridge.FindBelow("leaf") ?? bridge;
        leaf.Components.Add(new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, Leaf / 2f), Size = new Vector3(width, thickness, Leaf) });

        // It stays shut, and open, for a while.
        var clockwork = new Clockwork(draft, "Bridge works", Period) { There = Easing.EaseInOutQuart, Back = Easing.EaseInOutQuart };
        foreach ((SceneObject? part, float turn) in (ReadOnlySpan<(SceneObject?, float)>)[(leaf, -1f), (bridge.FindBelow("beam"), -1f), (bridge.FindBelow("rod"), 1f)])
        {
            if (part is not null) clockwork.Add(part, part.Transform.LocalPosition, Rotations.FromEuler(new Vector3(turn * Angle, 0f, 0f)));
        }

        if (Keeper.Length > 0) AddKeeper(draft, clockwork, new Vector3(-6.6f, edge.Y, edge.X + 0.55f * Length));
        clockwork.AddBlow(new Vector3(0f, edge.Y, edge.X + Length - 0.2f), new Vector3(2f, 0.3f, 0.3f), "sounds/props/thump.ogg", 0.8f);
        clockwork.Build(edge, edge.X + Length);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 25f);

    private void AddKeeper(LevelDraft draft, Clockwork clockwork, Vector3 place)
    {
        const float hop = 0.3f;
        draft.Place("Island", "models/quay_arch.glb", place).Transform.LocalScale = new Vector3(1.5f, 1f, 0.9f);
        SceneObject house = draft.Place("Keeper", Keeper, place);
        if (house.FindBelow("arm") is { } arm) clockwork.Add(arm, arm.Transform.LocalPosition, Rotations.FromEuler(new Vector3(Angle, 0f, 0f)));
        if (house.FindBelow("lid") is { } lid) clockwork.Add(lid, lid.Transform.LocalPosition + new Vector3(0f, hop, 0f), Quaternion.Identity, 0f, Easing.EaseOutElastic, Easing.EaseInOutQuart);
    }
}
