using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Behaviours;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Turning wheels instead of ground. Each takes bikes along and hands them to the next one.</summary>
public sealed class Cogs : Section
{
    /// <summary>Metres of the model from its middle to its rim.</summary>
    private const float ModelRadius = 4f;

    /// <summary>All around it.</summary>
    private const int Slats = 24;

    /// <summary>From the top of one to the top of the next, in radii: the valleys between them are to be ridden.</summary>
    private const float Distance = 1.05f;

    /// <summary>Metres that banks reach over the first and the last one.</summary>
    private const float Lip = 1f;

    [Range(1, 8)]
    public int Count = 3;

    /// <summary>Metres.</summary>
    [Range(3, 8)]
    public float Radius = 4f;

    /// <summary>Metres per second at the rim.</summary>
    [Range(0.5, 5)]
    public float Speed = 2f;

    [Range(4, 30)]
    public float Depth = 10f;

    public bool Water;

    /// <summary>A wheel of 4 metres radius around its origin, which turns about x.</summary>
    public string Model = "models/cog.glb";

    /// <summary>Who gets nowhere on the second one, or on the only one. None leaves them to bikes.</summary>
    public string Walker = "models/hen.glb";

    public override IEnumerable<Section> Trials =>
    [
        new Cogs { Count = 2, Radius = 4f },
        new Cogs { Count = 4, Radius = 6f },
        new Cogs { Count = 5, Radius = 5f },
    ];

    public override void Build(LevelDraft draft)
    {
        const float aside = 0.94f;
        Vector2 edge = draft.Pen.Straight(3f).End;
        float length = 2f * Lip + (Count - 1) * Distance * Radius;
        draft.Dig(length, 0f, Depth, Water);
        draft.Pen.Straight(4f);
        var steps = new Clockwork(draft, "Cogs", MathF.Tau * Radius / (Slats * Speed)) { There = Easing.EaseOutQuad, Back = Easing.EaseInQuad };
        if (Walker.Length > 0) AddWalker(draft, steps, new Vector3(-0.68f, edge.Y, edge.X + Lip + Math.Min(1, Count - 1) * Distance * Radius));
        SceneObject signal = steps.Build(edge, edge.X + length, "sounds/props/cogs.ogg");
        signal.Components.Add(new Triggerable());
        for (int i = 0; i < Count; i++)
        {
            var hub = new Vector3(0f, edge.Y - Radius, edge.X + Lip + i * Distance * Radius);
            SceneObject cog = draft.Place("Cog", Model, hub);
            float size = Radius / ModelRadius;
            cog.Transform.LocalScale = new Vector3(i % 2 == 0 ? 1f : aside, size, size);
            cog.Components.Add(new SimpleRotate { Delta = new Vector3(Speed / Radius * Rotations.ToDegrees, 0f, 0f) });
            AddRim(draft, signal, hub);
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 35f);

    /// <summary>She hops over each slat that comes, and so stays where she is.</summary>
    private void AddWalker(LevelDraft draft, Clockwork steps, Vector3 top)
    {
        const float size = 1.3f, hop = 0.16f, nod = 9f;
        SceneObject walker = draft.Place("Walker", Walker, top);
        walker.Transform.LocalScale = new Vector3(size);
        walker.Transform.LocalRotation = Rotations.FromEuler(new Vector3(nod, 180f, 0f));
        steps.Add(walker, top + new Vector3(0f, hop, 0f), Rotations.FromEuler(new Vector3(-nod, 180f, 0f)));
    }

    /// <summary>Bikes are taken along by parts of a rim that go round, since what only turns takes nobody anywhere.</summary>
    private void AddRim(LevelDraft draft, SceneObject signal, Vector3 hub)
    {
        const int parts = 8, facets = 5;
        const float turn = 360f / parts;
        Vector2[] arc = [.. Enumerable.Range(0, facets + 1).Select(i => GetPlace(turn * ((float)i / facets - 0.5f)))];
        var knots = new Knot[parts];
        for (int i = 0; i < parts; i++)
        {
            Quaternion rotation = Rotations.FromEuler(new Vector3(turn * i, 0f, 0f));
            knots[i] = new Knot(Vector3.Transform(Vector3.UnitY * Radius, rotation)) { Rotation = rotation };
        }

        for (int i = 0; i < parts; i++)
        {
            SceneObject part = draft.Add(new SceneObject("Rim"));
            RiddenLine.Add(part, Layers.PhysicsMovingPlatform, arc);
            Traveller.GoRound(draft, signal, part, hub, knots, i, Speed, turnsAlong: true);
        }

        Vector2 GetPlace(float degrees)
        {
            (float sine, float cosine) = MathF.SinCos(degrees * Rotations.ToRadians);
            return Radius * new Vector2(sine, cosine - 1f);
        }
    }
}
