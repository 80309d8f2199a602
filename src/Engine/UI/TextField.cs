/*
 * Lets one line of text be edited with pointer and keyboard. BeginEdit subscribes Read to the
 * input events and EndEdit takes it off again; in between, Read passes typed text and keys on to
 * the TextEditor, which holds text, caret and selection. FindPlace turns presses and drags into
 * places in the text. Paint calls Measure before it draws the text, since caret, selection and
 * text are placed by the positions and the scroll offset kept there.
 */
using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.UI;

/// <summary>One line for the player to write in. It is edited from the press on it until a press elsewhere, Enter or Escape.</summary>
public class TextField : Control
{
    private const float Padding = 24f;
    private const float CaretWidth = 3f;
    private const double BlinkSeconds = 1d;
    private const double DoubleClickSeconds = 0.4d;

    private readonly TextEditor _editor = new();
    private readonly TextLayout _line = new();
    private readonly TextLayout _part = new();
    /// <summary>
    /// The text as it was when editing began, for Escape to bring back.
    /// </summary>
    private string _before = "";
    /// <summary>
    /// Blinking is counted from here, so the caret is visible right after each key.
    /// </summary>
    private double _lastKey;
    /// <summary>
    /// Infinitely long ago, so that the first press can't count as the second of a double click.
    /// </summary>
    private double _lastPress = double.NegativeInfinity;

    /// <summary>How much of the text is scrolled out on the left, and where caret and selection are in it.</summary>
    private float _hidden;
    /// <summary>
    /// What the positions below were measured for. The first value fits an empty text, where all of
    /// them are 0.
    /// </summary>
    private (string Text, int Caret, int Anchor) _measured = ("", 0, 0);
    private float _caretX;
    private float _anchorX;

    public TextField(string name = "")
        : base(name)
    {
        Place = Place.Centre(480f, 84f);
        FocusCorners = Surfaces.Well.Corners;
    }

    /// <summary>Heard with every new text, whoever wrote it. Writing another text back from here is welcome.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Heard when the player begins to write.</summary>
    public Action? EditBegun { get; set; }

    /// <summary>Heard with the text when the player has finished.</summary>
    public Action<string>? EditEnded { get; set; }

    public string Text
    {
        get => _editor.Text;
        set
        {
            // Also ends the recursion when a listener of Changed writes back: once it settles on a
            // text, setting that again returns here.
            if (_editor.Text == value) return;
            _editor.Set(value);
            Callbacks.Raise(Changed, value, this);
        }
    }

    /// <summary>Shown while there is no text.</summary>
    public string Hint { get; set; } = "";

    /// <summary>How many letters the player can write; 0 for no limit.</summary>
    public int Limit
    {
        get => _editor.Limit;
        set => _editor.Limit = value;
    }

    /// <summary>
    /// Marks stay off so that a typed "&lt;b&gt;" is shown as written.
    /// </summary>
    public TextStyle Style { get; set; } = TextStyles.Body with { Wraps = false, ReadsMarks = false, LineHeight = 1.1f };

    public bool IsEditing { get; private set; }

    protected internal override CursorShape Cursor => IsInteractableInTree ? CursorShape.Text : CursorShape.Arrow;

    private Rectangle TextArea => new Insets(Padding, 0f).Within(Rect.Area);

    /// <summary>Changes the text without telling anyone.</summary>
    public void SetSilently(string text) => _editor.Set(text);

    /// <summary>All of the text is selected, as whoever comes by keys expects: what is written takes its place.</summary>
    public void BeginEdit()
    {
        // Without the first check a second call would subscribe Read twice and overwrite the text
        // that Escape restores.
        if (IsEditing || !IsActive || !IsInteractableInTree) return;
        IsEditing = true;
        _before = Text;
        _editor.SelectAll();
        _lastKey = World!.Clock.UnscaledTime;
        World.Input.EventRead += Read;
        World.UI.Select(this);
        World.Application.StartTextInput(Rect.ScreenArea);
        Callbacks.Raise(EditBegun, this);
    }

    public void EndEdit()
    {
        if (!IsEditing) return;
        // Cleared before anything else is told, so that a call back into EndEdit returns at once
        // and EditEnded is raised once for each edit.
        IsEditing = false;
        // With the caret at 0, the next Measure scrolls back to the beginning of the text.
        _editor.MoveTo(0, extends: false);
        World!.Input.EventRead -= Read;
        World.Application.StopTextInput();
        Callbacks.Raise(EditEnded, Text, this);
    }

    protected internal override void OnSelectionChanged(bool isSelected)
    {
        // This is how an edit ends when something else is selected.
        if (!isSelected) EndEdit();
        base.OnSelectionChanged(isSelected);
    }

    protected internal override bool Hears(PointerEventKind kind) => kind == PointerEventKind.Dragged || base.Hears(kind);

    protected override void OnPointer(PointerEventKind kind, Pointer pointer)
    {
        base.OnPointer(kind, pointer);
        if (kind == PointerEventKind.Pressed && IsPressed) PressText(pointer);
        else if (kind == PointerEventKind.Dragged && IsEditing) _editor.MoveTo(FindPlace(pointer.Position), extends: true);
    }

    /// <summary>
    /// After a press that has already begun the edit this does nothing, so the caret stays where
    /// the press put it.
    /// </summary>
    protected override void OnClicked() => BeginEdit();

    protected internal override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Shape(Rect.Area, Surfaces.Well);
        Measure();

        Rectangle area = TextArea;
        painter.PushClip(area);
        float left = area.X - _hidden;
        float height = Style.Size * 1.2f;
        float low = area.Centre.Y - height * 0.5f;
        if (IsEditing && _caretX != _anchorX)
        {
            var selected = new Rectangle(left + MathF.Min(_caretX, _anchorX), low, MathF.Abs(_caretX - _anchorX), height);
            painter.Shape(selected, Surfaces.Plain(Palette.Ink5, 4f));
        }

        bool isHint = Text.Length == 0;
        _line.Set(isHint ? Hint : Text, Style);
        painter.Text(_line, new Vector2(left, area.Centre.Y + _line.Size.Y * 0.5f), isHint ? Palette.Mist : Colour);
        // Shown for the first half of each second: 1.3 seconds after a key it is visible, at 1.7
        // it isn't.
        bool isCaretShown = (World!.Clock.UnscaledTime - _lastKey) % BlinkSeconds < BlinkSeconds * 0.5d;
        if (IsEditing && isCaretShown) painter.Shape(new Rectangle(left + _caretX, low, CaretWidth, height), Surfaces.Plain(Palette.Sun, 1f));
        painter.PopClip();
    }

    private void PressText(Pointer pointer)
    {
        double now = World!.Clock.UnscaledTime;
        bool isDouble = now - _lastPress < DoubleClickSeconds;
        _lastPress = now;
        int place = FindPlace(pointer.Position);
        // Selects everything if it begins the edit, so the caret has to be placed after it. With
        // Shift held on that first press, the selection then runs from the start of the text to
        // the place pressed.
        BeginEdit();
        if (isDouble) _editor.SelectWordAt(place);
        else _editor.MoveTo(place, extends: World.Input.Keyboard is { Shift.IsHeld: true });
    }

    /// <summary>
    /// Handles typed text, key presses and repeats; releases are dropped. The text is compared with
    /// what it was before, so moving the caret raises no Changed.
    /// </summary>
    private void Read(InputEvent next)
    {
        if (next.Device is not Keyboard keyboard) return;
        string before = Text;
        if (next.Kind == InputEventKind.Typed) _editor.Insert(next.Text);
        else if (next.Kind == InputEventKind.Repeated || next is { Kind: InputEventKind.Changed, Value.X: > 0.5f }) ReadKey(keyboard, next.Control!);
        else return;

        _lastKey = World!.Clock.UnscaledTime;
        if (Text != before) Callbacks.Raise(Changed, Text, this);
    }

    private void ReadKey(Keyboard keys, InputControl key)
    {
        bool extends = keys.Shift.IsHeld;
        // Makes arrows and deletion work by whole words, and turns the remaining keys into
        // commands. Those are tried last for that reason.
        bool isCommand = keys.Ctrl.IsHeld || keys[Key.LeftSystem].IsHeld || keys[Key.RightSystem].IsHeld;
        if (key == keys[Key.LeftArrow]) _editor.Move(-1, isCommand, extends);
        else if (key == keys[Key.RightArrow]) _editor.Move(1, isCommand, extends);
        else if (key == keys[Key.Home]) _editor.MoveTo(0, extends);
        else if (key == keys[Key.End]) _editor.MoveTo(Text.Length, extends);
        else if (key == keys[Key.Backspace]) _editor.Delete(-1, isCommand);
        else if (key == keys[Key.Delete]) _editor.Delete(1, isCommand);
        else if (key == keys[Key.Enter] || key == keys[Key.NumpadEnter]) EndEdit();
        else if (key == keys[Key.Escape]) Revert();
        else if (isCommand) ReadCommand(keys, key);
    }

    private void ReadCommand(Keyboard keys, InputControl key)
    {
        if (key == keys[Key.A]) _editor.SelectAll();
        else if (key == keys[Key.V]) _editor.Insert(World!.Application.Clipboard);
        else if ((key == keys[Key.C] || key == keys[Key.X]) && _editor.Selection.Length > 0)
        {
            World!.Application.Clipboard = _editor.Selection;
            // Inserting nothing deletes the selection.
            if (key == keys[Key.X]) _editor.Insert("");
        }
    }

    private void Revert()
    {
        // Put back before EndEdit, so that EditEnded is heard with the old text. Going through the
        // property lets Changed be heard too.
        Text = _before;
        EndEdit();
    }

    /// <summary>
    /// Gives the gap between letters that is nearest to a point, by comparing it with the middle of
    /// each letter. If the text is 10 wide up to the first letter's end and 24 up to the second's,
    /// the middle of the second is 17: x = 16 gives the place before it, x = 18 the one behind.
    /// </summary>
    private int FindPlace(Vector2 position)
    {
        float x = Rect.ToLocal(position).X - TextArea.X + _hidden;
        float width = 0f;
        for (int place = 0; place < Text.Length;)
        {
            // What looks like one letter can be several characters.
            int end = place + StringInfo.GetNextTextElementLength(Text, place);
            float next = WidthOf(end);
            if (x < (width + next) * 0.5f) return place;
            (place, width) = (end, next);
        }

        return Text.Length;
    }

    private float WidthOf(int length)
    {
        if (length == 0) return 0f;
        // Laid out apart from the line that is painted, and from the start of the text, so that
        // gaps between letters count as they do there.
        _part.Set(Text.AsSpan(0, length), Style);
        return _part.Size.X;
    }

    /// <summary>Finds the caret again when it has moved, and scrolls so that it is seen.</summary>
    private void Measure()
    {
        if (_measured == (Text, _editor.Caret, _editor.Anchor)) return;
        _measured = (Text, _editor.Caret, _editor.Anchor);
        _caretX = WidthOf(_editor.Caret);
        _anchorX = WidthOf(_editor.Anchor);
        // Leaves room for the caret behind the last letter. It can't fall below 0, which keeps the
        // bounds of the clamp in order.
        float room = MathF.Max(0f, TextArea.Width - CaretWidth);
        // Scrolls only as far as the caret needs. With room for 400 and the caret at 500, an
        // offset of 0 becomes 100, while one of 200 stays.
        _hidden = Math.Clamp(_hidden, MathF.Max(0f, _caretX - room), _caretX);
        // Takes back scrolling that a shorter text no longer needs: 500 wide with room for 400
        // allows at most 100.
        _hidden = MathF.Min(_hidden, MathF.Max(0f, WidthOf(Text.Length) - room));
    }
}
