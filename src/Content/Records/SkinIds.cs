namespace Skirmish.Content;

/// <summary>The id of a skin holds whose it is: the role's id × 100, and the skin's number. Number 0 is the plain one.</summary>
public static class SkinIds
{
    private const uint PerRole = 100;

    public static uint PlainOf(uint role) => role * PerRole;

    public static uint RoleOf(uint skin) => skin / PerRole;

    public static uint NumberOf(uint skin) => skin % PerRole;
}
