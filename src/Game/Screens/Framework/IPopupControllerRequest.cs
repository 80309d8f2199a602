namespace Korvalo.Game.Screens.Framework;

/// <summary>Something that the popups are to do once all earlier requests are done. Each kind answers only what it is about.</summary>
public interface IPopupControllerRequest
{
    PopupControllerActionType ActionType { get; }

    Confirmable? Confirmable => null;

    CustomContentType CustomContentType => CustomContentType.None;

    /// <summary>Empty leaves the title to the content's settings.</summary>
    string? OverrideTitle => null;

    /// <summary>Is given the new content, to fill it.</summary>
    Action<object>? OnContentCreated => null;

    bool InstantClose => false;

    /// <summary>The content closes itself, and needn't be told.</summary>
    bool FromCustomContent => false;

    /// <summary>The window to close, wherever it lies by then; none for the one on top.</summary>
    GenericPopupUI? Window => null;
}
