using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A row of icons, one for each life or chance. Those that are used up go out.</summary>
public sealed class EventLivesUI : UIElement
{
    private readonly string _icon;
    private readonly bool _hasPlates;

    /// <param name="hasPlates">The icons stand on plates.</param>
    public EventLivesUI(string icon, bool hasPlates = true)
        : base("lives")
    {
        (_icon, _hasPlates) = (icon, hasPlates);
        Layout = new RowLayout(hasPlates ? 22f : 10f) { Alignment = Spot.Centre };
    }

    public List<EventLifeUI> Lives { get; } = [];

    public void SetLivesMaterial(int current, int max)
    {
        while (Lives.Count < max)
        {
            var life = new EventLifeUI(_icon, _hasPlates);
            Lives.Add(life);
            Children.Add(life);
        }

        for (int i = 0; i < Lives.Count; i++)
        {
            Lives[i].IsActiveItself = i < max;
            Lives[i].SetStatus(i < current);
        }
    }
}
