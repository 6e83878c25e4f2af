/*
 * Formats as ip:port for the managers' URLs, which stay empty without an ip.
 */
using System.Globalization;

namespace Zelvora.Persistence;

public sealed class ServerAddress
{
    public string ip = "";
    public int port;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{ip}:{port}");
}
