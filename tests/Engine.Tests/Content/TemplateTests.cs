/*
 * Checks how JSON templates become scene objects: the kinds of value, links between objects,
 * inheritance, and the messages for mistakes. Tests write files into a temporary folder, and the
 * private Load then instantiates templates/t.json in a new scene, insisting that nothing was
 * logged. The test for mistakes goes round that helper, because there one log entry is wanted. The
 * test framework makes a new instance of the class for each case, so the store starts empty and
 * the same file name can be used again.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Content;

public sealed class TemplateTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly AssetStore _assets;
    private readonly World _world;

    public TemplateTests()
    {
        // Component names in files are looked up in these assemblies: the engine's for its own
        // types, the tests' for Gadget and its helpers.
        _assets = new AssetStore(_folder.Path, new ContentTypes(typeof(World).Assembly, typeof(Gadget).Assembly));
        _world = new World(isStepped: true) { Assets = _assets };
    }

    [Fact]
    public void AFileHoldsEveryKindOfValue()
    {
        // The two assets link to each other, so reading one must cope with meeting it again before
        // it is finished.
        _folder.Write("data/cheap.json", """{ "GadgetData": { "price": 5, "next": "data/dear.json" } }""");
        _folder.Write("data/dear.json", """{ "GadgetData": { "price": 900, "next": "data/cheap.json" } }""");
        _folder.Write("templates/spark.json", """{ "name": "spark" }""");
        Gadget gadget = Load("""
            {
              "name": "gadget", "tag": "ramp", "layer": 13, "position": [1, 2, 3], "rotation": [0, 90, 0], "scale": 2,
              "Gadget": {
                "length": 4, "count": 7, "title": "é", "day": "Friday", "colour": "#FF0000", "toggled": true,
                "speed": [[0, 1], [2, 5, "hold"]], "sky": "#0000FF", "points": [[1, 0, 0], [2, 0, 0]], "line": [[0, 0, 0], [0, 0, 5]],
                "prices": { "Monday": 1.5 }, "border": { "height": 9 }, "shape": { "GadgetBall": { "radius": 3 } },
                "target": "child/lamp[2]", "partner": "child:Gadget@b", "spawned": "templates/spark.json", "data": "data/cheap.json"
              },
              "children": [
                {
                  "name": "child", "Gadget@a": {}, "Gadget@b": { "target": "/", "partner": ".." },
                  "children": [{ "name": "lamp" }, { "name": "lamp", "active": false }]
                }
              ]
            }
            """);

        SceneObject thing = gadget.Object;
        Assert.Equal(("gadget", "ramp", 13), (thing.Name, thing.Tag, thing.Layer));
        // The file gives the scale as the single number 2, which counts for all three axes.
        Assert.Equal((new Vector3(1f, 2f, 3f), new Vector3(2f)), (thing.Transform.Position, thing.Transform.Scale));
        // A quarter turn about Y brings forward onto X. Rotation rounds, hence a distance instead
        // of equality.
        Assert.True(Vector3.Distance(Vector3.UnitX, thing.Transform.Forward) < 1e-5f);

        Assert.Equal((4f, 7, "é", DayOfWeek.Friday, true), (gadget.Length, gadget.Count, gadget.Title, gadget.Day, gadget.IsToggled));
        // The last key of the curve lies at 2, so at 3 its value 5 still holds. A single colour
        // makes a gradient that is the same throughout, here blue at 0.5.
        Assert.Equal((new Colour(1f, 0f, 0f), 5f, new Colour(0f, 0f, 1f)), (gadget.Tint, gadget.Speed.At(3f), gadget.Sky!.At(0.5f)));
        Assert.Equal((2, 5f, 1.5f), (gadget.Points.Count, gadget.Line.Length, gadget.Prices[DayOfWeek.Monday]));
        // The file sets the height alone, so the width keeps its default of 1.
        Assert.Equal((1f, 9f, 3f), (gadget.Border.Width, gadget.Border.Height, Assert.IsType<GadgetBall>(gadget.Shape).Radius));
        // Loading must call the hook once for this component, although its links lead through
        // several other objects and files.
        Assert.Equal(1, gadget.LoadCount);

        SceneObject child = thing.Children[0];
        // The number in "lamp[2]" counts from one among children of the same name, so it means
        // index 1, the lamp that is switched off. Links must reach inactive objects too.
        Assert.Same(child.Children[1], gadget.Target);
        Assert.False(gadget.Target!.IsActiveItself);
        Assert.Same(child.Components[1], gadget.Partner);
        // "/" leads to the root and ".." to the parent, which here are the same object. One link
        // wants an object and the other a component, so ".." yields the Gadget found there.
        Assert.Same(thing, gadget.Partner!.Target);
        Assert.Same(gadget, gadget.Partner.Partner);

        Assert.Equal("spark", gadget.Spawned!.Model.Name);
        Assert.Equal((5, true, 900), (gadget.Data!.Price, gadget.Data.IsReady, gadget.Data.Next!.Price));
        // Following the circle from cheap to dear and back must end at the same instance, not at a
        // copy.
        Assert.Same(gadget.Data, gadget.Data.Next.Next);
    }

    [Fact]
    public void TemplatesBuildOnOthersAndChangeWhatIsBelow()
    {
        // The chain is base, middle, top. The base gives values for the later ones to keep,
        // override or remove.
        _folder.Write("templates/base.json", """
            {
              "name": "base", "layer": 3,
              "Gadget": { "length": 1, "border": { "width": 5 }, "target": "/arm" }, "Gadget@spare": {},
              "children": [{ "name": "arm", "children": [{ "name": "hand" }] }, { "name": "tail" }]
            }
            """);
        // Giving the height alone must leave the inherited width of 5, as nested objects are
        // merged field by field. Null removes the spare component.
        _folder.Write("templates/middle.json", """
            { "template": "templates/base.json", "Gadget": { "border": { "height": 6 } }, "Gadget@spare": null }
            """);
        // Keys under "changes" are paths to inherited objects: the hand gains a tag and a
        // component, and null removes the tail. Entries under "children" are added to the
        // inherited ones instead of replacing them.
        Gadget gadget = Load("""
            {
              "name": "top", "template": "templates/middle.json", "Gadget": { "count": 8 },
              "changes": { "arm/hand": { "tag": "glove", "Gadget": { "target": "/" } }, "tail": null },
              "children": [{ "name": "hat" }]
            }
            """);

        SceneObject thing = gadget.Object;
        // The name comes from the top and the layer from the base. One component is left, since
        // the middle template dropped the spare.
        Assert.Equal(("top", 3, 1), (thing.Name, thing.Layer, thing.Components.Count));
        // Length 1 and width 5 come from the base, height 6 from the middle and count 8 from the
        // top.
        Assert.Equal((1f, 8, 5f, 6f), (gadget.Length, gadget.Count, gadget.Border.Width, gadget.Border.Height));
        Assert.Equal(["arm", "hat"], thing.Children.Select(child => child.Name));
        SceneObject hand = thing.Children[0].Children[0];
        Assert.Equal("glove", hand.Tag);
        // In a change, "/" means the root of the finished object, not the hand that the change is
        // for.
        Assert.Same(thing, hand.Get<Gadget>()!.Target);
        Assert.Same(thing.Children[0], gadget.Target);
    }

    [Fact]
    public void WhatIsOnlyLinkedIsReadWhenSomebodyAsksForIt()
    {
        _folder.Write("data/part.json", """{ "GadgetData": { "price": 2 } }""");
        Gadget gadget = Load("""{ "Gadget": { "spare": "data/part.json" } }""");
        // The file changes after the template is loaded but before the link is followed. Reading 3
        // instead of 2 proves that the asset wasn't read early; later calls must return the same
        // instance.
        _folder.Write("data/part.json", """{ "GadgetData": { "price": 3 } }""");
        Assert.Equal(3, gadget.Spare!.Load().Price);
        Assert.Same(gadget.Spare.Load(), gadget.Spare.Load());
    }

    /// <summary>
    /// Each row gives a faulty file, the line to be blamed and the start of the message. The file
    /// is t.json itself, so the row that names it as its template makes a circle. A linked asset
    /// that is missing is reported as well, although its content would be read later.
    /// </summary>
    [Theory]
    [InlineData("""{ "Gadgt": {} }""", 1, "There is no Component \"Gadgt\". Did you mean \"Gadget\"?")]
    [InlineData("""{ "postion": [0, 0, 0] }""", 1, "An object has no \"postion\". Did you mean \"position\"?")]
    [InlineData("{ \"Gadget\": {\n\"lenght\": 3 } }", 2, "Gadget has no \"lenght\". Did you mean \"length\"?")]
    [InlineData("""{ "Gadget": { "length": "long" } }""", 1, "A number is wanted, not \"long\".")]
    [InlineData("""{ "Gadget": { "count": 1.5 } }""", 1, "A whole number (Int32) is wanted, not 1.5.")]
    [InlineData("""{ "Gadget": { "day": "Fryday" } }""", 1, "Fryday is no DayOfWeek. Did you mean \"Friday\"?")]
    [InlineData("""{ "Gadget": { "points": [[1, 2]] } }""", 1, "[x, y, z] is wanted.")]
    [InlineData("""{ "Gadget": { "target": "nowhere" } }""", 1, "\"t\" has no \"nowhere\".")]
    [InlineData("""{ "Gadget": { "spawned": "templates/none.json" } }""", 1, "There is no \"templates/none.json\" in the content")]
    [InlineData("""{ "Gadget": { "data": "data/none.png" } }""", 1, "\"data/none.png\" is no GadgetData: those end in .json.")]
    [InlineData("""{ "Gadget": { "spare": "data/none.json" } }""", 1, "There is no \"data/none.json\" in the content.")]
    [InlineData("""{ "template": "templates/none.json" }""", 1, "There is no template \"templates/none.json\".")]
    [InlineData("""{ "template": "templates/t.json" }""", 1, "This template is built on itself")]
    [InlineData("{\n\"name\": }", 2, "Unexpected character")]
    [InlineData("{ \"name\": \"a\" }\n{ \"name\": \"b\" }", 2, "Additional text encountered after finished reading JSON content")]
    [InlineData("""{ "Gadget": { "count": 99999999999999999999 } }""", 1, "A whole number (Int32) is wanted, not 99999999999999999999.")]
    [InlineData("""{ "": 1 }""", 1, "An object has no \"\".")]
    public void AMistakeIsNamedWithItsLineAndTheRestIsKept(string text, int line, string message)
    {
        using var log = new LogListener("templates/t.json:");
        // Gives the root the name "t", which the message about "nowhere" quotes. The insertion has
        // no line break, so the expected line numbers still hold. Rows without a correctly spelt
        // Gadget at that place stay as they are.
        _folder.Write("templates/t.json", text.Replace("{ \"Gadget", "{ \"name\": \"t\", \"Gadget", StringComparison.Ordinal));

        // Even a file that isn't valid JSON must yield an object, so that one mistake doesn't take
        // the rest with it.
        Assert.NotNull(_assets.Load<Template>("templates/t.json").Create());
        LogEntry entry = Assert.Single(log.Entries);
        // Some rows give just the beginning of the message, so the end is left open.
        Assert.StartsWith(message, entry.Message, StringComparison.Ordinal);
        Assert.Equal($"templates/t.json:{line}", entry.Subject);
    }

    public void Dispose()
    {
        _world.Dispose();
        _folder.Dispose();
    }

    /// <summary>
    /// Writes the text as t.json, builds it in a new scene and returns the Gadget on its root. The
    /// text must therefore have one there and be free of mistakes, as a single log entry fails the
    /// test.
    /// </summary>
    private Gadget Load(string text)
    {
        // Has to listen before the template is loaded, or entries made while reading would be
        // missed.
        using var log = new LogListener("templates/t.json");
        _folder.Write("templates/t.json", text);
        SceneObject made = _assets.Load<Template>("templates/t.json").Instantiate(_world.Scenes.Create("test"));
        Assert.Empty(log.Entries);
        return made.Get<Gadget>()!;
    }
}
