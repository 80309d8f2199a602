/*
 * Shows a rider at three places of a cave in each land, and four rock shapes side by side in a
 * yard. The cave steps use a LandStage and the rock step uses a Yard; Clear removes both before
 * either is built, so the steps can come in any order. Cave steps put the bike onto the ground
 * that the level draft reports, while the rocks are placed by fixed coordinates.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Game.Scenery.Caves;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;
using static Korvalo.Game.Scenery.Caves.CaveCreator;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A bike in a cave, and all kinds of rock beside each other.</summary>
public sealed class CavesExhibit : Exhibit
{
    private Host _host = null!;
    private Yard? _yard;
    private LandStage? _stage;

    public override string Description => "A bike in a cave, at its mouth and its end, in each land, and rock in all its forms.";

    public override void Open(Host host)
    {
        _host = host;
        // The outer loop is the place, so the steps give all lands inside the cave first, then all
        // mouths, then all ends.
        foreach ((string place, float z) in (ReadOnlySpan<(string, float)>)[("", 16f), (" mouth", -3f), (" end", 33f)])
        {
            foreach (LandLook look in LandLooks.All) Step(look.Name + place, () => ShowCave(look, z));
        }

        Step("rocks", ShowRocks);
        Steps[0].Act();
    }

    private void ShowCave(LandLook look, float z)
    {
        Clear();
        _stage = new LandStage(_host.World, look);
        // Flat ground ends at z = -2, where the cave section goes on from the pen, and 60 more of
        // straight ground follow it. That is why z = -3 lies at the mouth.
        LevelDraft draft = _stage.Grow([[(-60f, 0f), (-2f, 0f)]], furnish: static draft =>
        {
            new Cave().Build(draft);
            draft.Pen.Straight(60f);
        });
        // Measures the ground 0.675 behind and ahead of the bike, which gives the slope over 1.35.
        // With heights 0 and 0.135 the bike tilts by about 5.7 degrees and stands at 0.0675 +
        // 0.02. There must be ground at both points.
        float rear = draft.HeightAt(z - 0.675f)!.Value, front = draft.HeightAt(z + 0.675f)!.Value;
        var bike = new Vector3(0f, (rear + front) / 2f + 0.02f, z);
        _stage.Ride(bike, MathF.Atan2(front - rear, 1.35f) * Rotations.ToDegrees, "forward", "ember", "man");
        _stage.LookAtBike(bike);
    }

    private void Clear()
    {
        _stage?.Close();
        _yard?.Clear();
        (_stage, _yard) = (null, null);
    }

    private void ShowRocks()
    {
        Clear();
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Canyon, new Vector3(24f, 6.5f, 12.9f), new Vector3(0f, 2f, 12.9f), 44f);
        _yard.AddGround(Vector3.Zero, MeshGeneratorPresets.Type.Sand, 700f);
        Add("wall", new Vector3(-2f, -0.5f, -4f), new CaveCreator { Width = 7.5f, Height = 7f, Scale = 4000f, MaxDelta = 0.8f });
        Add("shelf", new Vector3(0f, -0.5f, 4.5f), new CaveCreator { CaveType = CreationType.LWall, Width = 7f, Height = 3f, CeilLength = 6f, Scale = 3000f, MaxDelta = 0.8f });
        Add("hill", new Vector3(-2f, -0.5f, 16.5f), new CaveCreator { CaveType = CreationType.Shape, Width = 4.5f, Height = 6f, Scale = 3000f, MaxDelta = 0.3f });
        // Only the stones have CreateCave called here, after Add has given them their colours and
        // put them into the scene.
        Add("stones", new Vector3(-6f, -0.3f, 21.5f), new CaveCreator
        {
            CaveType = CreationType.Cave, X = 7f, Y = 8f, MinRadius = 0.5f, MaxRadius = 1.1f, MinLengthFactor = 2f, MaxLengthFactor = 4f, Scale = 3000f, MaxDelta = 0.3f, Resolution = 1.5f,
        }).CreateCave();
    }

    /// <summary>
    /// Needs a yard, and sets the colours before the rock enters the scene.
    /// </summary>
    private CaveCreator Add(string name, Vector3 place, CaveCreator rock)
    {
        rock.Colours = _yard!.Colours;
        _yard.Scene.Add(new SceneObject(name) { Components = { rock }, Transform = { LocalPosition = place } });
        return rock;
    }
}
