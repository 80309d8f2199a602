/*
 * Drives a TextField with keys and clicks and checks its text and what its listeners are told. The
 * constructor adds a field limited to twelve letters, whose Changed and EditEnded write into
 * _told. Type turns a short name such as \"x\", \"End\" or \"Ctrl+A\" into input events and runs
 * the frames that handle them. Keys reach the field only while it is edited, so tests start with
 * BeginEdit or a click.
 */
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.UI;

public sealed class TextFieldTests : IDisposable
{
    private readonly InterfaceBench _bench = new();
    private readonly List<string> _told = [];
    private readonly TextField _field;

    public TextFieldTests()
    {
        _field = _bench.Add(new TextField { Place = Place.BottomLeft(0f, 0f, 400f, 80f), Limit = 12, EditEnded = text => _told.Add($"end {text}") });
        _field.Changed = text => _told.Add(text);
        _bench.Frame();
    }

    public void Dispose() => _bench.Dispose();

    [Theory]
    [InlineData("one two", "x", "x")]
    [InlineData("one two", "End Backspace", "one tw")]
    [InlineData("one two", "End Ctrl+Backspace", "one ")]
    [InlineData("one two", "Home Delete Delete", "e two")]
    [InlineData("one two", "Home Ctrl+RightArrow x", "one xtwo")]
    [InlineData("one two", "End Shift+LeftArrow Shift+LeftArrow x", "one tx")]
    [InlineData("one two", "End Shift+LeftArrow Shift+LeftArrow LeftArrow x", "one txwo")]
    [InlineData("one two", "Ctrl+A Ctrl+X Ctrl+V Ctrl+V", "one twoone t")]
    [InlineData("👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽", "Ctrl+A Ctrl+X Ctrl+V Ctrl+V", "👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽")]
    [InlineData("café 👍🏽", "End Backspace LeftArrow Backspace", "caf ")]
    [InlineData("one", "Home x Escape", "one")]
    public void KeysWriteAndDelete(string before, string keys, string after)
    {
        _field.Text = before;
        // This selects the whole text, which is why a lone x replaces it. The limit counts letters
        // as seen and not chars: pasting seven thumbs twice keeps twelve of them, and \"one two\"
        // twice ends after 7 + 5.
        _field.BeginEdit();
        _bench.Frame();
        foreach (string key in keys.Split(' ')) Type(key);
        Assert.Equal(after, _field.Text);
    }

    [Fact]
    public void ItTellsOnlyWhatIsNewAndTakesCorrectionsFromItsListeners()
    {
        _field.Text = "";
        _field.SetSilently("Al");
        // Runs after the listener that records, so \"Al!\" is noted before the mark is taken out.
        // Setting Text tells of \"Al\" in turn, and as nothing changes the next time round, the
        // recursion ends there.
        _field.Changed += text => _field.Text = text.Replace("!", "", StringComparison.Ordinal);
        _bench.Click(390f, 40f);
        Assert.True(_field.IsEditing);
        Type("!");
        Type("e");
        Type("Enter");
        Assert.Equal(["Al!", "Al", "Ale", "end Ale"], _told);

        // The Enter that ended it doesn't begin it again, and a press elsewhere ends it too.
        Assert.False(_field.IsEditing);
        _bench.Click(390f, 40f);
        _bench.Click(900f, 900f);
        Assert.Equal("end Ale", _told[^1]);
        Assert.Equal(5, _told.Count);
        // The press elsewhere ended the edit, so this letter goes nowhere.
        Type("x");
        Assert.Equal("Ale", _field.Text);
    }

    [Fact]
    public void APressPutsTheCaretBetweenLettersAndNotIntoThem()
    {
        // The presses step along the text, and the x typed after each shows where the caret went.
        // A thumb consists of several chars, and an x between those would break it apart.
        for (float x = 25f; x < 120f; x += 10f)
        {
            // Two presses in a row would select a word.
            _bench.Frame(30);
            _field.Text = "👍🏽👍🏽";
            _bench.Click(x, 40f);
            Type("x");
            Assert.True(_field.Text is "x👍🏽👍🏽" or "👍🏽x👍🏽" or "👍🏽👍🏽x");
        }
    }

    [Fact]
    public void OneThatHasNoRoomYetIsSeenOnceItHas()
    {
        _field.Text = "Al";
        _field.Rect.SetSize(0, 0f);
        _bench.Frame();
        _bench.World.UI.Paint(new Painter());
        // A pass in which the field has no room must not count it as unseen, or it could be
        // missing once it gets some.
        Assert.True(_field.IsPainted);
    }

    private void Type(string key)
    {
        string[] parts = key.Split('+');
        // A single character without a modifier is typed as text even where it would parse as a
        // Key, as digits do. \"Ctrl+A\" has two parts, so its A means the key.
        if (!Enum.TryParse(parts[^1], out Key last) || (parts.Length == 1 && key.Length == 1))
        {
            _bench.World.Input.Queue(InputEvent.Typed(_bench.Keyboard, key));
            _bench.Frame();
            return;
        }

        // A prefix other than Ctrl is taken as Shift.
        Key? held = parts.Length == 1 ? null : parts[0] == "Ctrl" ? Key.LeftCtrl : Key.LeftShift;
        if (held is { } modifier) _bench.World.Input.Queue(InputEvent.Changed(_bench.Keyboard[modifier], 1f));
        // The modifier goes down before the key and up after it, so it is held for the whole
        // stroke. Press and release get a frame each, so that the field sees both.
        _bench.World.Input.Queue(InputEvent.Changed(_bench.Keyboard[last], 1f));
        _bench.Frame();
        _bench.World.Input.Queue(InputEvent.Changed(_bench.Keyboard[last], 0f));
        if (held is { } released) _bench.World.Input.Queue(InputEvent.Changed(_bench.Keyboard[released], 0f));
        _bench.Frame();
    }
}
