using Korvalo.Engine.UI;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>One row or card of a list. It shows one entry after another while the list scrolls, so it keeps nothing of an earlier one.</summary>
public abstract class OSVElement : Control
{
    private const float RevealSeconds = 0.3f;

    private readonly Action<float> _setAlpha;
    private int? _revealTweenId;
    private OSVEngine? _engine;

    protected OSVElement(string name = "")
        : base(name)
    {
        // Seen once it is revealed.
        Alpha = 0f;
        _setAlpha = value => Alpha = value;
    }

    /// <summary>The entry that it shows.</summary>
    public int Index { get; private set; }

    public void SetEngineReference(OSVEngine engine) => _engine = engine;

    /// <summary>Shows an entry. Whoever overrides it calls this first.</summary>
    public virtual void SetContent(int index, object? data) => Index = index;

    /// <summary>Shows the same entry anew.</summary>
    public virtual void Refresh() => D.LogError("Refresh is called, it has not been overridden!", this);

    /// <summary>Fades in after so many frames.</summary>
    public virtual void OnReveal(int frameDelay)
    {
        Alpha = 0f;
        CoroutineRunner.WaitFrames(FadeIn, frameDelay);
    }

    /// <summary>The focus has come here, by a press or by keys.</summary>
    public virtual void OnSelected()
    {
        // Under a finger or pointer it must stay where it is.
        if (World!.UI.Focus.IsShown) Center();
    }

    public virtual void OnClick()
    {
    }

    /// <summary>Scrolls it to the middle of the list.</summary>
    public void Center() => _engine?.ScrollToIndex(Index);

    protected override void OnClicked() => OnClick();

    protected override void OnSelectionChanged(bool isSelected)
    {
        base.OnSelectionChanged(isSelected);
        if (isSelected) OnSelected();
    }

    protected override void OnDisabled() => ShowWhole();

    private void FadeIn()
    {
        if (!IsActive)
        {
            ShowWhole();
            return;
        }

        World!.Tweens.Cancel(_revealTweenId);
        _revealTweenId = World.Tweens.Run(0f, 1f, RevealSeconds, _setAlpha).InRealTime().Id;
    }

    private void ShowWhole()
    {
        World?.Tweens.Cancel(_revealTweenId);
        Alpha = 1f;
    }
}
