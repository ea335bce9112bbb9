namespace Skirmish.Foundation; internal static class Placeholder;
