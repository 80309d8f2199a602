using System.Numerics;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Screens.Framework;

/// <summary>What a popup looks like around a kind of content, and how that content is made.</summary>
public sealed class CustomContentSettings : DataAsset, IEquatable<CustomContentSettings>
{
    public CustomContentType Type { get; init; }

    public string Title { get; init; } = "Custom";

    public bool ShowCloseButton { get; init; } = true;

    /// <summary>A press beside the window closes it.</summary>
    public bool CloseFromBackground { get; init; } = true;

    public GenericPopupUI.Style Style { get; init; }

    /// <summary>A panel that has the whole screen lets the world shine through.</summary>
    public bool ShowsWorld { get; init; }

    /// <summary>That world lies in shadow. Not where it is part of what the panel tells.</summary>
    public bool DimsWorld { get; init; } = true;

    /// <summary>Its share of the screen's width and height.</summary>
    public Vector2 WindowSizePercentage { get; init; } = GenericPopupUI.DefaultWindowSizePercentage;

    public Template? Content { get; init; }

    public static bool operator ==(CustomContentSettings? a, CustomContentSettings? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(CustomContentSettings? a, CustomContentSettings? b) => !(a == b);

    /// <summary>Settings for a panel that is made in code.</summary>
    public static CustomContentSettings For<T>(CustomContentType type, string title, float width = 0.4f, float height = 0.6f, GenericPopupUI.Style style = default, bool showsWorld = false, bool canBeClosed = true, bool dimsWorld = true)
        where T : BaseCustomContent, new() => new()
        {
            Type = type,
            Title = title,
            Style = style,
            ShowsWorld = showsWorld,
            DimsWorld = dimsWorld,
            ShowCloseButton = canBeClosed,
            CloseFromBackground = canBeClosed,
            WindowSizePercentage = new Vector2(width, height),
            Content = new Template(typeof(T).Name, static () => new T()),
        };

    /// <summary>Makes a panel that belongs nowhere yet; nothing where the settings name none of that kind.</summary>
    public T? GetContent<T>()
        where T : class => Content?.Create().Get<T>();

    public bool Equals(CustomContentSettings? other) => other is not null && Type == other.Type && Title == other.Title;

    public override bool Equals(object? obj) => Equals(obj as CustomContentSettings);

    public override int GetHashCode() => HashCode.Combine(Type, Title);
}
