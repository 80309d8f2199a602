/*
 * Checks that scenes, single components and data are written back to JSON with as little change to
 * the text as possible. Each scene test writes a file, loads it through the world, changes objects
 * in memory and compares the whole file with the expected text, spaces and line breaks included.
 * The constructor points the store at a temporary folder, registers its levels folder as a source
 * of scenes and puts a crate template there for the levels to use.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Content;

public sealed class ContentWriterTests : IDisposable
{
    /// <summary>
    /// Compared character by character, so its layout matters as much as its values. The two crates
    /// share a name, and [2] in a path means the second of them. The empty line at the end gives
    /// the file its final line break.
    /// </summary>
    private const string Level = """
        {
          "note": "Written by hand.",
          "objects": [
            { "name": "Start", "position": [0, 1, 0], "Gadget": { "count": 4, "length": 2.5 } },
            {
              "name": "Crate",
              "note": "Falls.",
              "template": "templates/crate.json",
              "rotation": [0, 90, 0],
              "Gadget": { "partner": "/Start", "border": { "height": 7 } },
              "changes": { "lid": { "active": false }, "lid/knob[2]": null },
              "children": [
                { "name": "Label" }
              ]
            },
            { "name": "Crate", "template": "templates/crate.json", "scale": 2 },
            {
              "name": "All",
              "Gadget": {
                "title": "\"é\"",
                "day": "Friday",
                "tint": "#FF8000",
                "speed": [[0, 1], [2, 5, "hold"]],
                "sky": [[0, "#0000FF"], [1, [2, 1, 1]]],
                "points": [[1, 0, 0], [2, 0, 0.1]],
                "line": { "closed": true, "knots": [[0, 0, 0], [0, 0, 5]] },
                "prices": { "Monday": 1.5 },
                "ledger": { "names": ["a", "b"] },
                "shape": { "GadgetBall": { "radius": 3 } },
                "target": "/Crate[2]/lid",
                "partner": ".:Gadget@b",
                "spawned": "templates/crate.json",
                "toggled": true
              },
              "Gadget@b": { "partner": "." }
            }
          ]
        }

        """;

    private readonly TemporaryFolder _folder = new();
    private readonly World _world;

    public ContentWriterTests()
    {
        // The tests' own assembly is listed too, so that the name Gadget in the files can be
        // matched to its type.
        var assets = new AssetStore(_folder.Path, new ContentTypes(typeof(World).Assembly, typeof(Gadget).Assembly));
        _world = new World(isStepped: true) { Assets = assets };
        _world.Scenes.Sources.Add(new SceneFolder(assets, "levels"));
        // A crate made from this has two gadgets, on itself and on the lid, and two knobs that
        // differ just by their number.
        _folder.Write("templates/crate.json", """
            {
              "name": "crate", "Gadget": { "length": 3, "border": { "width": 6 }, "target": "lid" },
              "children": [{ "name": "lid", "Gadget": { "partner": ".." }, "children": [{ "name": "knob" }, { "name": "knob" }] }]
            }
            """);
    }

    [Fact]
    public void WhatIsReadAndWrittenStaysAsItWasAndAChangeTouchesItsOwnLine()
    {
        using var log = new LogListener("levels/1.json");
        string file = _folder.Write("levels/1.json", Level);
        SceneLoading loading = _world.Scenes.Load("1");
        while (!loading.IsDone) _world.RunFrame(0.01f);

        var writer = new ContentWriter(_world.Assets);
        // Nothing has been changed yet, so writing must give back the same text, with the notes
        // and the template's values left as they were.
        writer.WriteScene("levels/1.json", loading.Scene);
        Assert.Equal(Level, File.ReadAllText(file));
        Assert.Empty(log.Entries);
        Assert.Equal(1, loading.Scene.Find("All")!.Get<Gadget>()!.Ledger["b"]);

        SceneObject start = loading.Scene.Find("Start")!;
        start.Transform.LocalPosition = new Vector3(0f, 2f, 0f);
        start.Get<Gadget>()!.Border.Width = 4f;
        // A generated object must not reach the file; the expected text below has no trace of it.
        start.Children.Add(new SceneObject("made in play") { IsGenerated = true });
        // The lid comes from the template and has no entry of its own in the level, so its tag has
        // to appear under the crate's changes.
        loading.Scene.Roots[2].Children[0].Tag = "loose";
        writer.WriteScene("levels/1.json", loading.Scene);

        // Replace would alter every match, so each of the three fragments must stay unique in the
        // level. The border is expected between count and length, not at the end.
        string expected = Level
            .Replace("\"position\": [0, 1, 0]", "\"position\": [0, 2, 0]", StringComparison.Ordinal)
            .Replace("\"count\": 4,", "\"count\": 4, \"border\": { \"width\": 4 },", StringComparison.Ordinal)
            .Replace("\"scale\": 2 }", "\"scale\": 2, \"changes\": { \"lid\": { \"tag\": \"loose\" } } }", StringComparison.Ordinal);
        Assert.Equal(expected, File.ReadAllText(file));
    }

    [Fact]
    public void OneComponentCanBeWrittenIntoATextThatPeopleLaidOut()
    {
        // The braces and the quote inside the title would mislead a search that merely counts
        // brackets, and the nested objects with the same name one that goes by name alone.
        const string text = """
            { "objects": [
              { "name": "Start" }, { "template": "templates/crate.json", "Gadget": { "title": "}{\"" } },
              { "name": "crate",
                "Gadget": {
                  "note": "High.", "count": 4 }, "children": [ { "name": "crate", "Gadget": {} } ] }
            ] }
            """;
        string file = _folder.Write("levels/2.json", text);
        SceneLoading loading = _world.Scenes.Load("2");
        while (!loading.IsDone) _world.RunFrame(0.01f);
        Gadget[] gadgets = [.. loading.Scene.Roots.Skip(1).SelectMany(static root => root.GetAllInChildren<Gadget>())];
        // Two come from the template crate and its lid, two from the crate written out in full and
        // its child.
        Assert.Equal(4, gadgets.Length);
        foreach (Gadget gadget in gadgets) gadget.Count += 5;

        var writer = new ContentWriter(_world.Assets);
        // The lid's gadget is written in the template and not in this level, so there is no place
        // for it and the answer is false.
        Assert.Equal([true, false, true, true], gadgets.Select(gadget => writer.WriteComponent("levels/2.json", gadget)));
        // A count that was not in the file starts from 3, hence 3 + 5 = 8, and the written one
        // becomes 4 + 5 = 9. The component spread over two lines is drawn together into one but
        // keeps its note.
        string expected = text
            .Replace("{ \"title\"", "{ \"count\": 8, \"title\"", StringComparison.Ordinal)
            .Replace("{\n      \"note\": \"High.\", \"count\": 4 }", "{ \"note\": \"High.\", \"count\": 9 }", StringComparison.Ordinal)
            .Replace("{}", "{ \"count\": 8 }", StringComparison.Ordinal);
        Assert.Equal(expected, File.ReadAllText(file));
    }

    [Fact]
    public void DataIsWrittenWithoutItsDefaults()
    {
        new ContentWriter(_world.Assets).WriteData("data/price.json", new GadgetData { Price = 12 });
        Assert.Equal(12, _world.Assets.Load<GadgetData>("data/price.json").Price);
        // Just the price differs from a new object, so nothing else is written. The name of the
        // type is the outer key, which tells the store what to create on loading.
        Assert.Equal("{\n  \"GadgetData\": { \"price\": 12 }\n}\n", File.ReadAllText(Path.Combine(_folder.Path, "data/price.json")));
    }

    public void Dispose()
    {
        // The world goes first, because its assets are read from the folder.
        _world.Dispose();
        _folder.Dispose();
    }
}
