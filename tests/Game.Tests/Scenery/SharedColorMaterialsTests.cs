/*
 * Checks that equal requests for a coloured material give one shared instance, and that things
 * painted at random draw on such instances. SharedColorMaterials is static and finds again what
 * earlier calls made, so the tests compare by reference with Same and NotSame. In the second test
 * ColorRandomizer either shares its materials or has its own, and in both cases the material it
 * started from must stay white.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Colours;

namespace Korvalo.Game.Tests.Scenery;

public sealed class SharedColorMaterialsTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WhoeverWantsTheSameColoursGetsTheSameMaterial()
    {
        var cloth = new Material { Name = "cloth" };
        cloth.SetTiling("_MainTex", new Vector2(2f, 3f), Vector2.Zero);
        Material grey = SharedColorMaterials.Get(cloth, "_Color", new Colour(0.5f, 0.5f, 0.5f))!;
        // Colours are told apart in steps of 1/255: 0.5 and 0.501 both round to 128, hex 80, which
        // is also what the name shows. Another property or another source material gives a
        // different result.
        Assert.Same(grey, SharedColorMaterials.Get(cloth, "_Color", new Colour(0.501f, 0.5f, 0.5f)));
        Assert.Equal((new Colour(0.5f, 0.5f, 0.5f), "cloth (Shared 808080)", Colour.White), (grey.Colour, grey.Name, cloth.Colour));
        Assert.NotSame(grey, SharedColorMaterials.Get(cloth, "_Shirt", new Colour(0.5f, 0.5f, 0.5f)));
        Assert.NotSame(grey, SharedColorMaterials.Get(new Material(), "_Color", new Colour(0.5f, 0.5f, 0.5f)));

        string[] parts = ["_Shirt", "_Trousers", "_Shoes"];
        // There are two colours more than parts, which must do no harm. The red of 1.2 is above
        // the range and comes out as 1.
        Colour[] colours = [Colour.Black, new(1.2f, 0f, 0f), new(0f, 0f, 1f), Colour.White, Colour.White];
        Material dressed = SharedColorMaterials.Get(cloth, Outfit(0.25f))!;
        // A difference of a millionth in the offset is still the same outfit. The names and
        // colours are the same arrays each time, so only the offset can tell two outfits apart.
        Assert.Same(dressed, SharedColorMaterials.Get(cloth, Outfit(0.250001f)));
        Assert.NotSame(dressed, SharedColorMaterials.Get(cloth, Outfit(0.5f)));
        Assert.Equal(new Colour(1f, 0f, 0f), dressed.GetColour("_Trousers"));
        // The first two numbers are the tiling taken over from the cloth, the last two the offset
        // of the outfit.
        Assert.Equal(new Vector4(2f, 3f, 0.25f, 0f), dressed.GetTiling("_MainTex"));
        // Without a source there is no material, and this is the one error that the test expects.
        Assert.Null(SharedColorMaterials.Get(null, "_Color", Colour.White));
        Assert.Single(_game.Errors);

        SharedColorMaterials.Variant Outfit(float offset) => new(parts, colours, "_MainTex", new Vector2(offset, 0f));
    }

    [Fact]
    public void ThingsTakeOneOfTheirColours()
    {
        var paint = new Material();
        var rainbow = Gradient.Between(Colour.Black, Colour.White);
        // With three colours to choose from, 60 even picks miss one of them about once in ten
        // billion runs. The three lie at 0, 0.5 and 1 of the gradient, and cars of the same colour
        // share a material.
        ColorRandomizer[] cars = [.. Enumerable.Range(0, 60).Select(_ => Add(isShared: true))];
        Assert.Equal(3, cars.Select(ColourOf).Distinct().Count());
        Assert.Equal(3, cars.Select(static car => car.Object.Get<MeshRenderer>()!.Material).Distinct().Count());
        Assert.All(cars, static car => Assert.Contains(ColourOf(car).R, (float[])[0f, 0.5f, 1f]));

        ColorRandomizer own = Add(isShared: false);
        Colour first = ColourOf(own);
        // Switching the object off and on picks again only because this is set first.
        own.RunOnEnable = true;
        own.Object.IsActiveItself = false;
        own.Object.IsActiveItself = true;
        Assert.NotEqual(first, ColourOf(own));
        Assert.Equal(Colour.White, paint.Colour);

        // The renderer is there before the object joins the scene, and the colour can be read as
        // soon as this returns.
        ColorRandomizer Add(bool isShared)
        {
            var car = new ColorRandomizer { Color = rainbow, UseOptimization = isShared, ColorCount = 3 };
            _game.Scene.Add(new SceneObject("car") { Components = { new MeshRenderer { Material = paint }, car } });
            return car;
        }

        static Colour ColourOf(ColorRandomizer car) => car.Object.Get<MeshRenderer>()!.Material!.Colour;
    }
}
