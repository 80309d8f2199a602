using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A row of icons, one for each life or chance. Those that are used up go out.</summary>
public sealed class EventLivesUI : UIElement
{
    private readonly string _icon;

    public EventLivesUI(string icon)
        : base("lives")
    {
        _icon = icon;
        Layout = new RowLayout(22f) { Alignment = Spot.Centre };
    }

    public List<EventLifeUI> Lives { get; } = [];

    public void SetLivesMaterial(int current, int max)
    {
        while (Lives.Count < max)
        {
            var life = new EventLifeUI(_icon);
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
