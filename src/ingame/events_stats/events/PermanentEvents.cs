namespace Teka.EventSystem;

/// <summary>Something about a status or a power of a character. T is <see cref="Status"/>, <see cref="Power"/> or <see cref="TemporaryPower"/>.</summary>
abstract class BasePermanentEvent<T>(ICharacter? subject, T permanent) : BaseCharacterEvent(subject) where T : class, IPermanent
{
    public T Permanent { get; } = permanent;
}

class WillAdd<T>(ICharacter? subject, T permanent) : BasePermanentEvent<T>(subject, permanent) where T : class, IPermanent;

class AddPermanentEvent<T>(ICharacter? subject, T permanent) : BasePermanentEvent<T>(subject, permanent) where T : class, IPermanent;

class PreventPermanentEvent<T>(ICharacter? subject, T permanent) : BasePermanentEvent<T>(subject, permanent) where T : class, IPermanent;

class RemovePermanentEvent<T>(ICharacter? subject, T permanent) : BasePermanentEvent<T>(subject, permanent) where T : class, IPermanent;
