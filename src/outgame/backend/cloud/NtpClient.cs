using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace TekaFirebaseApi;

/// <summary>
/// The time of the host that TEKA_TIME_HOST names, asked once and counted on from there, whatever happens to the machine's date.
/// Without such a host, or without its answer, it is the machine's time.
/// </summary>
sealed class NtpClient(string? host, int port = 123)
{
    const int packetLength = 48, transmitTime = 40, timeoutMs = 3000;

    static readonly DateTime epoch = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    (DateTime UtcTime, long Count)? synchronised;

    public NtpClient() : this(Environment.GetEnvironmentVariable("TEKA_TIME_HOST"))
    {
    }

    public DateTime UtcTime => synchronised is var (utcTime, count) ? utcTime + WallClock.Provider.GetElapsedTime(count) : WallClock.UtcNow;

    public DateTime Time => UtcTime.ToLocalTime();

    /// <summary>Never fails.</summary>
    public IEnumerator<Wait> SyncDateTimeAsync()
    {
        if (string.IsNullOrEmpty(host))
            yield break;
        Errand<DateTime?> fetch = Errand.Start(() => RaceRequest(Dns.GetHostAddresses(host), Request));
        yield return fetch.Done;
        synchronised = fetch.Error == null && fetch.Result is { } time ? (time, WallClock.Provider.GetTimestamp()) : null;
    }

    /// <summary>Asks two addresses at a time, the families taking turns, until one answers.</summary>
    internal static DateTime? RaceRequest(IPAddress[] addresses, Func<IPAddress, DateTime?> request) => addresses
        .GroupBy(address => address.AddressFamily).SelectMany(family => family.Index()).OrderBy(turn => turn.Index).Chunk(2)
        .SelectMany(pair => Task.WhenAll(pair.Select(turn => Task.Run(() => request(turn.Item)))).Result)
        .FirstOrDefault(time => time != null);

    /// <summary>The time at which an answer was sent; none if it is cut short or blank.</summary>
    internal static DateTime? Decode(ReadOnlySpan<byte> answer)
    {
        if (answer.Length < packetLength || BinaryPrimitives.ReadUInt64BigEndian(answer[transmitTime..]) is not (> 0 and var stamp))
            return null;
        long seconds = (long)(stamp >> 32), fraction = (uint)stamp;

        // The count of seconds runs over in 2036. No clock says 1968 or earlier, so a small count is one of the next round.
        if (seconds < 1L << 31)
            seconds += 1L << 32;
        return epoch.AddTicks((seconds * 1000 + ((fraction * 1000) >> 32)) * TimeSpan.TicksPerMillisecond);
    }

    DateTime? Request(IPAddress address)
    {
        var packet = new byte[packetLength];
        packet[0] = 0x1B; // version 3, a client
        try
        {
            using var socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { ReceiveTimeout = timeoutMs };
            socket.Connect(address, port);
            socket.Send(packet);
            return Decode(packet.AsSpan(0, socket.Receive(packet)));
        }
        catch (SocketException)
        {
            return null;
        }
    }
}
