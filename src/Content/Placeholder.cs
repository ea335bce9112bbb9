namespace Skirmish.Content; internal static class Placeholder;
