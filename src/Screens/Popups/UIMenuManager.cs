namespace Skirmish.Screens;

/// <summary>All existing screens, whether visible or hidden.</summary>
public static class UIMenuManager
{
    private static readonly List<IUIMenu> MenuList = [];

    /// <summary>In the order of their creation.</summary>
    public static IEnumerable<IUIMenu> Living => MenuList;

    public static void Add(IUIMenu menu) => MenuList.Add(menu);

    public static void Remove(IUIMenu menu) => MenuList.Remove(menu);

    /// <summary>Closes all screens in the order of their creation.</summary>
    public static void CloseAll()
    {
        foreach (var menu in MenuList.ToArray())
            menu.Close();
    }
}
