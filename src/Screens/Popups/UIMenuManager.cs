namespace Skirmish.Screens;

/// <summary>Every screen that lives, shown or hidden.</summary>
public static class UIMenuManager
{
    private static readonly List<IUIMenu> MenuList = [];

    /// <summary>The newest is the last.</summary>
    public static IEnumerable<IUIMenu> Living => MenuList;

    public static void Add(IUIMenu menu) => MenuList.Add(menu);

    public static void Remove(IUIMenu menu) => MenuList.Remove(menu);

    /// <summary>Closes them in the order in which they came.</summary>
    public static void CloseAll()
    {
        foreach (var menu in MenuList.ToArray())
            menu.Close();
    }
}
