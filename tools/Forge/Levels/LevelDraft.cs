using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Levels;

/// <summary>
/// A level while it is put together. Sections draw its ground and place things on it; then the land of its theme builds the ground
/// and what is around it. Bikes ride along z, in the plane x = 0; the camera looks from +x to -x.
/// </summary>
public sealed class LevelDraft
{
    private readonly List<TrackProfile> _ground = [];
    private readonly List<Pit> _pits = [];
    private readonly List<Stand> _stands = [];

    public LevelDraft(LevelDesign design, AssetStore assets, SceneObject level)
    {
        Design = design;
        Assets = assets;
        Level = level;
        Random = new RandomSource(design.Seed);
    }

    public LevelDesign Design { get; }

    /// <summary>The game's content: templates, models and materials.</summary>
    public AssetStore Assets { get; }

    /// <summary>Everything in the level stands below it. It is written to the level's file as it is, and never wakes here.</summary>
    public SceneObject Level { get; }

    /// <summary>The same for each seed. What is drawn from it may decide about looks only.</summary>
    public RandomSource Random { get; }

    /// <summary>What is ridden on: one side view for each piece of ground, X along z and Y up, with a pit between any two.</summary>
    public IReadOnlyList<TrackProfile> Ground => _ground;

    public IReadOnlyList<Pit> Pits => _pits;

    public IReadOnlyList<Stand> Stands => _stands;

    /// <summary>Metres along z; the start spot is at 0.</summary>
    public float GoalZ { get; set; }

    /// <summary>Where the ground begins and ends, metres along z.</summary>
    public float StartOfLand => _ground[0].Points[0].X;

    public float EndOfLand => _ground[^1].End.X;

    /// <summary>The ground that is being drawn.</summary>
    public TrackProfile Pen => _ground[^1];

    /// <summary>Begins a new piece of ground.</summary>
    public TrackProfile BeginGround(float z, float height)
    {
        _ground.Add(TrackProfile.From(z, height));
        return Pen;
    }

    /// <summary>Ends the ground and lets it go on behind a pit.</summary>
    /// <param name="length">Metres.</param>
    /// <param name="rise">Metres that it goes on higher.</param>
    /// <param name="depth">Metres from the lower edge down to the water, or to where a fall ends.</param>
    public void Dig(float length, float rise, float depth, bool hasWater)
    {
        Vector2 edge = Pen.End;
        float floor = edge.Y + MathF.Min(0f, rise) - depth;
        _pits.Add(new Pit(edge.X, edge.X + length, floor, hasWater));
        BeginGround(edge.X + length, edge.Y + rise);
    }

    /// <summary>Keeps surroundings away from something built.</summary>
    public void Reserve(float from, float to, float top) => _stands.Add(new Stand(from, to, top));

    /// <summary>The height of the ground; none above pits and beyond the ends of the land.</summary>
    public float? HeightAt(float z)
    {
        foreach (TrackProfile piece in _ground)
        {
            if (piece.Points[0].X <= z && z <= piece.End.X) return piece.HeightAt(z);
        }

        return null;
    }

    /// <summary>Puts a thing into the level.</summary>
    public SceneObject Add(SceneObject thing)
    {
        Level.Children.Add(thing);
        return thing;
    }

    /// <summary>Puts a template or model into the level.</summary>
    /// <param name="template">Its path in the content, as "models/crate.glb".</param>
    public SceneObject Place(string name, string template, Vector3 place)
    {
        SceneObject thing = Assets.Load<Template>(template).Create();
        thing.Name = name;
        thing.Transform.LocalPosition = place;
        return Add(thing);
    }
}
