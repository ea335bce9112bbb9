namespace Skirmish.Content;

/// <summary>The ID of an outfit is the role's ID × 100 + the number of the outfit. Number 0 is the default outfit.</summary>
public static class SkinIds
{
    private const uint PerRole = 100;

    public static uint DefaultOf(uint role) => role * PerRole;

    public static uint RoleOf(uint skin) => skin / PerRole;

    public static uint NumberOf(uint skin) => skin % PerRole;
}
