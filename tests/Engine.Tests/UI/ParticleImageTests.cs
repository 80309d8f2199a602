/*
 * Follows one ParticleImage through its life on a canvas: painted, run out, played again and
 * stopped. The world is stepped by hand with RunFrame, and Paint then has its UI fill a cleared
 * painter, whose batches and items show what would be drawn. The image stands before a filling
 * panel among the canvas's children, so its particles make the first batch while they exist.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.Tests.UI;

public sealed class ParticleImageTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly Painter _painter = new();

    [Fact]
    public void AnEffectIsPaintedInItsPlaceInUnitsAndInRealTime()
    {
        var template = new Template("burst", static () => new SceneObject("burst")
        {
            Components =
            {
                new ParticleSystem { Rate = 0f, Bursts = [new ParticleBurst { Count = 3f }], StartSpeed = 0f, StartSize = 0.5f, IsLooping = false, Duration = 0.1f, Lifetime = 1f, AtEnd = ParticleEnding.SwitchOff },
                new ParticleRenderer { Material = new Material("unlit") { Texture = new Texture("dot", 1, 1, [255, 255, 255, 255]) } },
            },
        });
        var image = new ParticleImage(template) { Place = Place.BottomLeft(300f, 200f, 0f, 0f) };
        _world.Scenes.Create("menu").Add(new Canvas { Children = { image, new Shape(Surfaces.Panel) { Place = Place.Fill() } } });
        // With the clock at a standstill, the burst can appear and age by real time alone.
        _world.Clock.Scale = 0f;
        _world.RunFrame(0.05f);
        _world.RunFrame(0.05f);

        float scale = image.Canvas!.ScaleFactor;
        Assert.Equal(PaintKind.Picture, Paint()[0].Kind);
        Assert.Equal(3, Paint()[0].Count);
        PaintItem item = _painter.List.Items[0];
        // The burst sits at (300, 200) in canvas units and its size of 0.5 becomes 50, so one unit
        // of the effect is 100 on the canvas. ScaleFactor turns these into screen measures.
        Assert.Equal((300f * scale, 200f * scale, 50f * scale), (item.Place.X, item.Place.Y, item.Axes.X), Tolerance);
        Assert.Empty(_world.Picture.Drawables);

        // Thirty frames of 0.05 make 1.5 seconds, longer than the duration of 0.1 and the lifetime
        // of 1 together, so the effect has switched itself off and the panel's batch comes first.
        for (int i = 0; i < 30; i++) _world.RunFrame(0.05f);
        Assert.False(image.IsPlaying);
        Assert.NotEqual(PaintKind.Picture, Paint()[0].Kind);
        image.Play();
        _world.RunFrame(0.05f);
        Assert.True(image.IsPlaying);
        Assert.Equal(3, Paint()[0].Count);

        image.Stop();
        // Once stopped, it must not start again just because the element goes off and on.
        image.IsActiveItself = false;
        image.IsActiveItself = true;
        Assert.False(image.IsPlaying);
    }

    public void Dispose() => _world.Dispose();

    private static bool Tolerance((float, float, float) a, (float, float, float) b) =>
        MathF.Abs(a.Item1 - b.Item1) < 0.1f && MathF.Abs(a.Item2 - b.Item2) < 0.1f && MathF.Abs(a.Item3 - b.Item3) < 0.1f;

    private PaintBatch[] Paint()
    {
        // Without this the list would still hold the batches of the pass before.
        _painter.Clear();
        _world.UI.Paint(_painter);
        return _painter.List.Batches.ToArray();
    }
}
