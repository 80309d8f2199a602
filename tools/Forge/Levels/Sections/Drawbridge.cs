using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A bridge that opens and shuts. Shut it is a road, and half open a ramp for those who are fast.</summary>
public sealed class Drawbridge : Section
{
    /// <summary>Metres of the model.</summary>
    private const float Leaf = 10f;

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

    /// <summary>Has the nodes "leaf", which is ridden, "beam" and "rod".</summary>
    public string Model = "models/drawbridge.glb";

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
        SceneObject leaf = Find("leaf");
        leaf.Components.Add(new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, Leaf / 2f), Size = new Vector3(width, thickness, Leaf) });

        // It stays shut, and open, for a while.
        var clockwork = new Clockwork(draft, "Bridge works", Period) { There = Easing.EaseInOutQuart, Back = Easing.EaseInOutQuart };
        foreach ((string name, float turn) in (ReadOnlySpan<(string, float)>)[("leaf", -1f), ("beam", -1f), ("rod", 1f)])
        {
            SceneObject part = Find(name);
            clockwork.Add(part, part.Transform.LocalPosition, Rotations.FromEuler(new Vector3(turn * Angle, 0f, 0f)));
        }

        clockwork.AddBlow(new Vector3(0f, edge.Y, edge.X + Length - 0.2f), new Vector3(2f, 0.3f, 0.3f), "sounds/props/thump.ogg", 0.8f);
        clockwork.Build(edge, edge.X + Length);

        SceneObject Find(string name) => bridge.GetAllInChildren<Korvalo.Engine.Rendering.MeshRenderer>(includeInactive: true).First(part => part.Object.Name == name).Object;
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 25f);
}
