/*
 * Gives SceneEvent names for fixed argument types, so that a field such as _OnTotalBet in
 * ChipEffect can be declared without type arguments. The classes have no body: raising and
 * listening come from SceneEvent, and a name adds nothing but a distinct type. Code outside
 * BetModule reaches them with a using of that namespace, as AutoBetController does. Two names over
 * the same arguments are still different types and cannot be assigned to one another.
 */
namespace BetModule;

// The events of the older tables, named after their arguments. Many have a namesake that the whole game uses.

public class ObjectMoveEvent : SceneEvent<SceneObject, float>;

public class ObjectDoubleMoveEvent : SceneEvent<SceneObject, double>;

public class IntArrEvent : SceneEvent<int[]>;

public class IntTwoArrEvent : SceneEvent<int[], int[]>;

public class IntListArrEvent : SceneEvent<List<int[]>>;

public class DoubleEvent : SceneEvent<double>;

public class DictionaryEvent : SceneEvent<Dictionary<string, object?>>;

public class IntEvent : SceneEvent<int>;

public class UIntEvent : SceneEvent<uint>;

public class FloatEvent : SceneEvent<float>;

public class StringEvent : SceneEvent<string>;

public class BoolEvent : SceneEvent<bool>;

public class LongEvent : SceneEvent<long>;

/// <summary>
/// Carries a long just as LongEvent does, yet a field of one type does not accept the other.
/// </summary>
public class Int64Event : SceneEvent<long>;

public class AudioClipEvent : SceneEvent<AudioClip>;

public class AssetBundleEvent : SceneEvent<AssetBundle>;

public class AssetBundleManifestEvent : SceneEvent<AssetBundleManifest>;

public class Texture2DEvent : SceneEvent<Texture>;

public class AnimationClipEvent : SceneEvent<Clip>;

public class AnimatorOverrideControllerEvent : SceneEvent<ClipOverrides>;

public class SpriteEvent : SceneEvent<Sprite>;

public class LoadSceneEvent : SceneEvent<Scene, LoadMode>;

public class UnloadSceneEvent : SceneEvent<Scene>;

public class ErrorEvent : SceneEvent<ErrorInfo>;

public class LoginErrorEvent : SceneEvent<ErrorInfo, string>;

public class SystemLanguageEvent : SceneEvent<SystemLanguage>;

public class TimeSpanEvent : SceneEvent<TimeSpan>;

public class PushDataEvent : SceneEvent<string, int>;

public class SlotDisconnectSetEvent : SceneEvent<string, double>;

public class BetInfoEvent : SceneEvent<BetInfo>;

/// <summary>
/// Has the same payload as BetInfoEvent, a whole BetInfo, which may hold several bets.
/// </summary>
public class BetChipDataEvent : SceneEvent<BetInfo>;

public class PlayerInfoEvent : SceneEvent<PlayerInfo>;

public class PlayerInfoArrEvent : SceneEvent<PlayerInfo[]>;

public class RandResultPrizeEvent : SceneEvent<Rand_Result_prize>;

public class RandResultPrizeArrEvent : SceneEvent<Rand_Result_prize[]>;

public class JackPotWinEvent : SceneEvent<JackPotWin>;
