using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Texts in all sizes, weights and with all marks.</summary>
public sealed class TextsExhibit : Exhibit
{
    public override string Description => "Texts in all sizes and weights, with marks, wrapping, outlines and shadows.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("texts");
        var canvas = new Canvas("canvas");
        scene.Add(canvas);
        canvas.Children.Add(new Painting("texts", Paint));
    }

    private static void Paint(Painter painter)
    {
        painter.Shape(new Rectangle(0, 0, 1920, 1080), new ShapeStyle { Fill = Colour.FromHex("#17363F") });
        float y = 1060;
        for (int weight = 400; weight <= 900; weight += 100)
        {
            var text = new TextLayout();
            text.Set($"Red Ridge 0:36.842 {weight}", new TextStyle { Size = 60, Weight = weight, Spacing = -0.025f });
            painter.Text(text, new Vector2(60, y), Colour.White);
            y -= 80;
        }

        var marks = new TextLayout();
        marks.Set("<b>Bold</b> <size=60%>small</size> <color=#FFC933>sun <sprite name=Coin></color> <sprite name=Star color=#FF6C9C> <uppercase>upper</uppercase> a<voffset=.25em>2</voffset> <what>", new TextStyle { Size = 50 });
        painter.Text(marks, new Vector2(60, y), Colour.White);
        var hero = new TextLayout();
        hero.Set("Play", new TextStyle { Size = 148, Weight = 900, Spacing = -0.035f, LineHeight = 1 });
        painter.Text(hero, new Vector2(60, 400), Colour.White);
        var trick = new TextLayout();
        trick.Set("BACKFLIP", new TextStyle { Size = 92, Weight = 900, Spacing = -0.035f, LineHeight = 1, Lean = 10, Shadow = Colour.FromHex("#0A1A208C"), ShadowDrop = 7 });
        painter.Text(trick, new Vector2(600, 400), Colour.White);
    }
}
