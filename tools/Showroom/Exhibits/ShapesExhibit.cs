using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>All surfaces of the interface.</summary>
public sealed class ShapesExhibit : Exhibit
{
    public override string Description => "Plates, panels, buttons and bars as the interface draws them.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("shapes");
        var canvas = new Canvas("canvas");
        scene.Add(canvas);
        canvas.Children.Add(new Painting("surfaces", Paint));
    }

    private static void Paint(Painter painter)
    {
        var ground = new ShapeStyle { Top = Colour.FromHex("#3E8294"), Bottom = Colour.FromHex("#F3DDB6") };
        painter.Shape(new Rectangle(0, 0, 1920, 1080), ground);
        var slab = new ShapeStyle { Top = Colour.FromHex("#17363F"), Bottom = Colour.FromHex("#0A1A20"), Lean = 10f };
        painter.Shape(new Rectangle(-260, 0, 1270, 1080), slab);
        for (int i = 0; i < 3; i++)
        {
            string[] colours = ["#FFC933", "#FF8A1F", "#F4511E"];
            painter.Shape(new Rectangle(1026 + i * 42, 0, 30, 1080), new ShapeStyle { Fill = Colour.FromHex(colours[i]), Lean = 10f });
        }

        var plate = new ShapeStyle
        {
            Top = Colour.FromHex("#FFF3DC"), Bottom = Colour.FromHex("#F3DDB6"), Corners = new Vector4(18), Lean = 10f,
            Shadow = Colour.FromHex("#0A1A2059"), ShadowOffset = new Vector2(0, -8),
        };
        painter.Shape(new Rectangle(84, 430, 834, 172), plate);
        var panel = new ShapeStyle
        {
            Top = Colour.FromHex("#17363F"), Bottom = Colour.FromHex("#10262E"), Corners = new Vector4(32),
            Shadow = Colour.FromHex("#06121861"), ShadowOffset = new Vector2(0, -14), ShadowBlur = 34,
        };
        painter.Shape(new Rectangle(1304, 520, 560, 504), panel);
    }
}
