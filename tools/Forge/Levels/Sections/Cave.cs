using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels.Lands;
using Korvalo.Game.Scenery.Caves;
using Korvalo.Game.Scenery.Lights;
using static Korvalo.Game.Scenery.Caves.CaveCreator;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A way through the rock, lit by lanterns. Its near side is open, to be looked into; who jumps in there hits the roof.</summary>
public sealed class Cave : Section
{
    /// <summary>Metres from the middle of the way to the wall behind it.</summary>
    private const float Back = 3.4f;

    /// <summary>Metres from the middle of the way to the near edge of the roof.</summary>
    private const float Front = 2.2f;

    /// <summary>Metres of rock above the roof. Nearby it fills the picture.</summary>
    private const float Above = 5f;

    /// <summary>Metres of bumps.</summary>
    private const float Rough = 1.1f;

    /// <summary>Metres between two lanterns.</summary>
    private const float LanternDistance = 9f;

    [Range(12, 100)]
    public float Length = 30f;

    /// <summary>Metres between the way and the roof. Riders need 2.2.</summary>
    [Range(2.8, 6)]
    public float Room = 3.2f;

    /// <summary>Metres that the way goes up and down in there.</summary>
    [Range(0, 0.75)]
    public float Waves = 0.4f;

    public override void Build(LevelDraft draft)
    {
        const float margin = 2f, wave = 10f;
        Vector2 mouth = draft.Pen.Straight(margin).End;
        int waves = (int)(Length / wave);
        for (int i = 0; i < waves; i++) draft.Pen.Rise(Length / waves / 2f, Waves).Rise(Length / waves / 2f, -Waves);
        draft.Pen.Straight(margin);
        draft.Reserve(mouth.X - 1f, mouth.X + Length + 1f);

        float roof = Waves + Room;
        Grow(draft, "Cave", mouth, DrawHollow(draft.Random, roof + Rough), new CustomParameters
        {
            WallHeight = roof + Rough + 2f, CeilingLength = Back + Front + 0.3f, InvertCeilingDirection = true,
        });
        Grow(draft, "Rock", mouth, DrawRock(draft.Random, roof + Above), new CustomParameters { WallHeight = Above + 0.2f, CeilingLength = Back + Front });
        foreach (float z in (ReadOnlySpan<float>)[1f, Length - 1f]) Support(draft, mouth, z, roof + Above);
        for (float z = LanternDistance / 2f; z < Length; z += LanternDistance) AddLantern(draft, mouth, z);
        for (float z = 0f; z <= Length; z += LanternDistance) LightFront(draft, mouth, z);
        AddStones(draft, mouth, roof);
    }

    /// <summary>Along the top of the far wall, a little shorter than the rock that its roof must not stick out of.</summary>
    private IEnumerable<Vector3> DrawHollow(RandomSource random, float height)
    {
        const float margin = 1.2f;
        int count = Math.Max(3, (int)(Length / 5f));
        return Enumerable.Range(0, count)
            .Select(i => new Vector3(-Back + random.Between(-0.5f, 0f), height, float.Lerp(margin, Length - margin, i / (count - 1f))));
    }

    /// <summary>Around the rock's upper edge, from behind the way in to behind the way out.</summary>
    private IEnumerable<Vector3> DrawRock(RandomSource random, float height)
    {
        int count = Math.Max(2, (int)(Length / 3f));
        IEnumerable<Vector3> front = Enumerable.Range(0, count).Select(i => new Vector3(Front, height - random.Between(0f, 0.7f), Length * i / (count - 1f)));

        // Both ends lie back, or one would see their bumps stick out beyond the corners.
        return [new(-Back - 1f, height, 2.4f), new(0f, height, 1.6f), .. front, new(0f, height, Length - 1.6f), new(-Back - 1f, height, Length - 2.4f)];
    }

    private static void Grow(LevelDraft draft, string name, Vector2 mouth, IEnumerable<Vector3> line, CustomParameters wall)
    {
        var balls = new SceneObject("Balls");
        foreach (Vector3 place in line) balls.Children.Add(new SceneObject("Ball") { Transform = { LocalPosition = place } });
        var rock = new CaveCreator
        {
            CaveType = CreationType.Custom, CustomParams = wall, AddCollider = true, Colours = Ridge.LoadColours(draft),
            Resolution = 0.8f, MaxDelta = Rough, Scale = 450f, Seed = draft.Random.Whole(0, 10000),
        };
        draft.Add(new SceneObject(name) { Components = { rock }, Children = { balls }, Transform = { LocalPosition = new Vector3(0f, mouth.Y, mouth.X) } });
    }

    private static void AddLantern(LevelDraft draft, Vector2 mouth, float z)
    {
        float height = draft.HeightAt(mouth.X + z) ?? mouth.Y;
        SceneObject lantern = draft.Place("Lantern", "models/firefly_lamp.glb", new Vector3(-2.2f, height, mouth.X + z));
        lantern.Components.Add(new Floodlight
        {
            Colour = Colour.FromHex("#FFC46A"), Intensity = 2.6f, Reach = 9f, Angle = 80f, At = new Vector3(0.1f, 2.45f, 0.7f), To = new Vector3(0.6f, 0f, 0.7f),
        });
    }

    /// <summary>Shines from the camera's side, or riders would be dark before a lit wall.</summary>
    private static void LightFront(LevelDraft draft, Vector2 mouth, float z)
    {
        var light = new SceneObject("Front light")
        {
            Components = { new Lamp { Colour = Colour.FromHex("#FFE0B4"), Intensity = 1.7f, Reach = 11f, Angle = 42f } },
        };
        float height = draft.HeightAt(mouth.X + z) ?? mouth.Y;
        light.Transform.SetLocalPose(new Vector3(7f, height + 1.6f, mouth.X + z), Rotations.Look(new Vector3(-7f, -0.8f, 0f)));
        draft.Add(light);
    }

    /// <summary>Puts a pillar behind the way where the rock begins or ends.</summary>
    private static void Support(LevelDraft draft, Vector2 mouth, float z, float height)
    {
        const float sunk = 3f, width = 2.4f;
        var pillar = new CaveCreator
        {
            CaveType = CreationType.Shape, Colours = Ridge.LoadColours(draft), Width = width, Height = height + sunk,
            Lol = new Curve(new CurveKey(0f, 1f), new CurveKey(0.5f, 0.75f), new CurveKey(1f, 1f)), Resolution = 0.7f, MaxDelta = 0.3f, Scale = 4000f, Seed = draft.Random.Whole(0, 10000),
        };
        draft.Add(new SceneObject("Pillar") { Components = { pillar }, Transform = { LocalPosition = new Vector3(-Back - width * 0.6f, mouth.Y - sunk, mouth.X + z) } });
    }

    /// <summary>Behind the way, some hang and some stand.</summary>
    private void AddStones(LevelDraft draft, Vector2 mouth, float roof)
    {
        RandomSource random = draft.Random;
        for (float z = 1.5f; z < Length - 1.5f; z += random.Between(0.8f, 2.5f))
        {
            bool hangs = random.Fraction() < 0.6f;
            float height = hangs ? random.Between(1.2f, 2.4f) : random.Between(0.5f, 1.4f);
            var stone = new CaveCreator
            {
                CaveType = CreationType.Dripstone, Colours = Ridge.LoadColours(draft), Width = 0.1f + height * random.Between(0.2f, 0.35f), Height = height,
                Resolution = 2f, MaxDelta = 0.35f, Scale = 3000f, Seed = random.Whole(0, 10000),
            };
            if (hangs) stone.Lol = new Curve(new CurveKey(0f, 0f), new CurveKey(1f, 1f, 1.6f, 0f));
            var foot = new Vector3(random.Between(-3f, -2.2f), mouth.Y + (hangs ? roof + 0.6f - height : -0.2f), mouth.X + z);
            draft.Add(new SceneObject("Dripstone") { Components = { stone }, Transform = { LocalPosition = foot } });
        }
    }
}
