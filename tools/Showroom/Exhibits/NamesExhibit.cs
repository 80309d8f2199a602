/*
 * Draws thirty names in many scripts as chips, to check shaping, reading order, fallback and
 * pictures in text. Open builds one canvas with a plain background and adds a chip per name, each
 * with a number, the name and a fixed text in Latin letters and figures, so that the scripts can
 * be compared on one line.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Names as players from everywhere write them: letters that join, stack, read to the left, and pictures between them.</summary>
public sealed class NamesExhibit : Exhibit
{
    /// <summary>
    /// Names per column; thirty names thus fill three columns.
    /// </summary>
    private const int Rows = 10;

    private static readonly string[] Names =
    [
        "王小明", "李娜 Rider", "陳美玲", "歐陽震華", "佐藤さくら", "タカシ_88", "高橋 健太", "김민준", "이서연 ★", "박지훈",
        "Дмитрий", "Юлія Ґалаґан", "Γιώργος", "محمد علي", "فاطمة ٢٠٢٦", "رضا 7 پارسا", "דני כהן", "שָׂרָה Levi", "สมชาย", "น้ำทิพย์",
        "प्रिया शर्मा", "अर्जुन सिंह", "রহিম উদ্দিন", "தமிழ்ச்செல்வி", "გიორგი", "Արամ Պետրոսյան", "Nguyễn Thị Ánh", "Åsa Łukasz", "Max🏍️🔥", "👩‍🚀 Zoë 🇫🇮",
    ];

    public override string Description => "Thirty names in the writing of the world, on one line with Latin letters and figures.";

    public override void Open(Host host)
    {
        var canvas = new Canvas("canvas") { Children = { new Shape(Surfaces.Plain(Palette.Ink5, 0f)) { Place = Place.Fill() } } };
        for (int i = 0; i < Names.Length; i++)
        {
            // Whole division gives the column and the remainder the row. Name 23 stands in column
            // 2, row 3, at 1280 from the left and 340 from the top. An eleventh row or a fourth
            // column would need other distances here.
            Place place = Place.TopLeft(60f + i / Rows * 610f, 40f + i % Rows * 100f, 580f, 84f);
            canvas.Children.Add(new Shape(Surfaces.Chip)
            {
                Place = place,
                Children =
                {
                    new Label($"{i + 1}", TextStyles.Note) { Colour = Palette.Mist, Place = Place.Left(20f) },
                    new Label(Names[i], i % 2 == 0 ? TextStyles.Title : TextStyles.Body) { Place = Place.Left(76f) },
                    new Label("Hx 0:36.8", TextStyles.Body) { Colour = Palette.Sun, Place = Place.Right(20f) },
                },
            });
        }

        host.World.Scenes.Create("names").Add(canvas);
    }
}
