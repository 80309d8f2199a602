using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Versus;

/// <summary>Where a rider's face, name and time stand, from the player's edge of the screen and from the top.</summary>
internal sealed record PvpNameLook
{
    /// <summary>Plates beside the title, with the time on a tab below.</summary>
    public static readonly PvpNameLook Plate = new()
    {
        Size = new(640f, 150f),
        FaceLeft = 56f,
        FaceTop = 14f,
        FaceSize = 122f,
        TextLeft = 206f,
        MostTextWidth = 300f,
        NameTop = 36f,
        NameHeight = 78f,
        Name = TextStyles.Big with { Size = 72f, LeastSize = 36f, Wraps = false, ReadsMarks = false },
        TimeLeft = 30f,
        TimeTop = 176f,
        TimeWidth = 404f,
        TimeHeight = 96f,
        Time = TextStyles.Big with { Size = 72f, LeastSize = 40f, HasEvenFigures = true, Wraps = false, Alignment = TextAlignment.Centre },
        HasTimeTab = true,
    };

    /// <summary>Halves of a band from side to side, with large times.</summary>
    public static readonly PvpNameLook Half = new()
    {
        Size = new(944f, 236f),
        FaceLeft = 64f,
        FaceTop = 28f,
        FaceSize = 180f,
        TextLeft = 288f,
        MostTextWidth = 440f,
        NameTop = 24f,
        NameHeight = 66f,
        Name = TextStyles.Head with { Size = 52f, LeastSize = 30f, Wraps = false, ReadsMarks = false },
        TimeLeft = 288f,
        TimeTop = 92f,
        TimeWidth = 570f,
        TimeHeight = 132f,
        Time = TextStyles.Hero with { Size = 128f, LeastSize = 60f, HasEvenFigures = true, Wraps = false },
    };

    public required System.Numerics.Vector2 Size { get; init; }

    public required float FaceLeft { get; init; }

    public required float FaceTop { get; init; }

    public required float FaceSize { get; init; }

    public required float TextLeft { get; init; }

    public required float MostTextWidth { get; init; }

    public required float NameTop { get; init; }

    public required float NameHeight { get; init; }

    public required TextStyle Name { get; init; }

    public required float TimeLeft { get; init; }

    public required float TimeTop { get; init; }

    public required float TimeWidth { get; init; }

    public required float TimeHeight { get; init; }

    public required TextStyle Time { get; init; }

    /// <summary>The time stands on a ground of its own.</summary>
    public bool HasTimeTab { get; init; }
}
