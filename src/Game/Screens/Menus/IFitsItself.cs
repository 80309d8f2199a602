namespace Korvalo.Game.Screens.Menus;

/// <summary>A screen of the menu with a form of its own for phones held upright. All others stand in a <see cref="Framework.PageRoom"/>.</summary>
internal interface IFitsItself;
