namespace Skirmish.Battle; internal static class Placeholder;
