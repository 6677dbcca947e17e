/*
 * Checks the network clock in two halves. The first runs a real exchange over UDP with a host on
 * this machine, and looks at the bytes asked, the time read and how it counts on. The second gives
 * RaceRequest a list of addresses and a function in place of the network, and looks at who was
 * asked.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Time.Testing;
using TekaFirebaseApi;

namespace Outgame.Tests;

public class NtpClientTests
{
    /// <summary>
    /// Seconds count from 1900, and 1u &lt;&lt; 31 is half a second. The small count 1 belongs to
    /// the era that begins on 2036-02-07 at 06:28:16, hence :17, and :27 ten seconds later. A zero
    /// time or an answer of 47 bytes is refused, and the fake machine's own start in 2000 counts.
    /// </summary>
    [Theory]
    [InlineData(48, 3_787_560_000u, 1u << 31, "2020-01-09T12:00:10.500")]
    [InlineData(48, 1u, uint.MaxValue, "2036-02-07T06:28:27.999")]
    [InlineData(48, 0u, 0u, "2000-01-01T00:00:10.000")]
    [InlineData(47, 3_787_560_000u, 0u, "2000-01-01T00:00:10.000")]
    public async Task The_time_is_the_hosts_counted_on_or_else_the_machines(int length, uint seconds, uint fraction, string tenSecondsLater)
    {
        var driver = HeadlessDriver.Start();
        var machine = new FakeTimeProvider();
        WallClock.Provider = machine;
        using var host = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        // Answers from another thread, because the driver keeps this one busy until the sync has
        // ended.
        Task<byte[]> asked = Task.Run(async () =>
        {
            UdpReceiveResult question = await host.ReceiveAsync();
            var answer = new byte[48];
            // The sending time fills the last eight bytes: whole seconds in the upper half, the
            // fraction in the lower.
            BinaryPrimitives.WriteUInt64BigEndian(answer.AsSpan(40), (ulong)seconds << 32 | fraction);
            await host.SendAsync(answer, length, question.RemoteEndPoint);
            return question.Buffer;
        });

        var ntp = new NtpClient("127.0.0.1", ((IPEndPoint)host.Client.LocalEndPoint!).Port);
        Routine sync = Routines.Start(ntp.SyncDateTimeAsync());
        Assert.True(driver.Until(() => sync.HasEnded));
        machine.Advance(TimeSpan.FromSeconds(10));
        Assert.Equal(tenSecondsLater, ntp.UtcTime.ToString("yyyy-MM-ddTHH:mm:ss.fff"));
        Assert.Equal([0x1B, .. new byte[47]], await asked);
    }

    [Fact]
    public void Addresses_are_asked_in_pairs_with_the_families_taking_turns()
    {
        IPAddress[] addresses = [.. "10.0.0.1 10.0.0.2 10.0.0.3 10.0.0.4 ::1".Split(' ').Select(IPAddress.Parse)];
        var asked = new System.Collections.Concurrent.ConcurrentBag<string>();
        DateTime? time = NtpClient.RaceRequest(addresses, address =>
        {
            asked.Add($"{address}");
            return $"{address}" is "10.0.0.1" or "::1" ? null : DateTime.UnixEpoch.AddDays(address.GetAddressBytes()[3]);
        });
        Assert.Equal(DateTime.UnixEpoch.AddDays(2), time);
        Assert.Equal(["10.0.0.1", "10.0.0.2", "10.0.0.3", "::1"], asked.Order(StringComparer.Ordinal));
    }
}
