using System.Globalization;

namespace Skirmish.Transport;

/// <summary>Host and port of a server.</summary>
public readonly record struct UrlPort(string Url, int Port)
{
    public static readonly UrlPort Empty;

    /// <summary>Parses "host:port". If the port is missing or not a number, the address is invalid.</summary>
    public UrlPort(string text) : this("", 0)
    {
        if (text.Split(':') is not [var host, var port, ..])
            return;

        Url = host;
        if (int.TryParse(port, CultureInfo.InvariantCulture, out var number))
            Port = number;
    }

    public static implicit operator UrlPort(string text) => new(text);

    public bool IsValid => !string.IsNullOrEmpty(Url) && Port != 0;

    public override string ToString() => $"{Url}:{Port}";
}
