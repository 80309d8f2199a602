using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.InGame;

/// <summary>One of the pages that lie over a level.</summary>
public abstract class InGameUI_Base : Component
{
    protected InGameUIController controller { get; private set; } = null!;

    /// <summary>Called once, before all else. Every page begins hidden.</summary>
    public virtual void Init(InGameUIController owner)
    {
        controller = owner;
        Exit();
    }

    public abstract void Enter();

    /// <summary>Does nothing to a page that is hidden already.</summary>
    public abstract void Exit();
}
