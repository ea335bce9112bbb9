namespace Skirmish.Content;

/// <summary>The ID of a skin consists of the role's ID × 100 and the number of the skin. Number 0 is the default skin.</summary>
public static class SkinIds
{
    private const uint PerRole = 100;

    public static uint DefaultOf(uint role) => role * PerRole;

    public static uint RoleOf(uint skin) => skin / PerRole;

    public static uint NumberOf(uint skin) => skin % PerRole;
}
