// Named after their arguments in order. A feature's own event types stand beside the feature.

public class IntEvent : SceneEvent<int>;

/// <summary>
/// Telling.RaiseSome extends IntEvent alone, so a count of 0 told through this type is not held
/// back by it.
/// </summary>
public class UIntEvent : SceneEvent<uint>;

public class LongEvent : SceneEvent<long>;

public class FloatEvent : SceneEvent<float>;

public class DoubleEvent : SceneEvent<double>;

public class BoolEvent : SceneEvent<bool>;

public class ByteEvent : SceneEvent<byte>;

public class BytesEvent : SceneEvent<byte[]>;

/// <summary>
/// MultiLanguageFetcher tells its filled text through one of these, unless StoredCount is 0 and the
/// object has a label, which then takes the text directly.
/// </summary>
public class StringEvent : SceneEvent<string>;

/// <summary>
/// The value may be null, so a listener has to test it before use.
/// </summary>
public class ObjectEvent : SceneEvent<object?>;

public class IntArrEvent : SceneEvent<int[]>;

/// <summary>
/// Two separate arrays as two arguments, not one array of arrays, which would be int[][].
/// </summary>
public class IntArrArrEvent : SceneEvent<int[], int[]>;

public class IntListEvent : SceneEvent<List<int>>;

public class StringArrayEvent : SceneEvent<string[]>;

public class StringListEvent : SceneEvent<List<string>>;

public class ObjectListEvent : SceneEvent<List<object?>>;

public class DictionaryEvent : SceneEvent<Dictionary<string, object?>>;

/// <summary>
/// Dictionary is invariant in its value type: a map of strings can't be passed where
/// DictionaryEvent wants one of objects, hence a type for each kind of value.
/// </summary>
public class DictionaryStringEvent : SceneEvent<Dictionary<string, string>>;

public class DictionaryStringIntEvent : SceneEvent<Dictionary<string, int>>;

public class DictionaryStringDoubleEvent : SceneEvent<Dictionary<string, double>>;

public class DictionaryStringBoolEvent : SceneEvent<Dictionary<string, bool>>;

public class TimeSpanEvent : SceneEvent<TimeSpan>;

public class DoubleDoubleEvent : SceneEvent<double, double>;

public class DoubleFloatEvent : SceneEvent<double, float>;

public class IntIntEvent : SceneEvent<int, int>;

public class IntIntBoolEvent : SceneEvent<int, int, bool>;

public class IntBoolEvent : SceneEvent<int, bool>;

public class IntDoubleEvent : SceneEvent<int, double>;

public class IntStringEvent : SceneEvent<int, string>;

public class StringBoolEvent : SceneEvent<string, bool>;

public class StringStringEvent : SceneEvent<string, string>;

/// <summary>
/// Takes the same three strings as StringStringStringEvent, but C# goes by the class, so a field of
/// one type can't hold the other.
/// </summary>
public class TrippleStringEvent : SceneEvent<string, string, string>;

public class StringIntEvent : SceneEvent<string, int>;

public class StringDoubleEvent : SceneEvent<string, double>;

/// <summary>
/// The list belongs to the doubles: first one string, then a List&lt;double&gt;.
/// </summary>
public class StringListDoubleEvent : SceneEvent<string, List<double>>;

public class LongStringEvent : SceneEvent<long, string>;

public class StringStringStringEvent : SceneEvent<string, string, string>;

public class StringStringIntEvent : SceneEvent<string, string, int>;

public class StringStringStringStringEvent : SceneEvent<string, string, string, string>;

public class StringIntIntEvent : SceneEvent<string, int, int>;

public class StringIntIntIntEvent : SceneEvent<string, int, int, int>;

public class IntIntIntIntEvent : SceneEvent<int, int, int, int>;

public class AudioClipEvent : SceneEvent<AudioClip>;

public class TransformEvent : SceneEvent<SceneObject>;

/// <summary>
/// This and the next two differ only in the type of the number that follows the object.
/// </summary>
public class ObjectMoveEvent : SceneEvent<SceneObject, float>;

public class ObjectDoubleMoveEvent : SceneEvent<SceneObject, double>;

public class ObjectIntMoveEvent : SceneEvent<SceneObject, int>;

/// <summary>With the template of an object, and the rectangle that it belongs to.</summary>
public class GameObjectRectTransformEvent : SceneEvent<Recipe, SceneObject>;

/// <summary>
/// The group may be null, so listeners must be ready for none.
/// </summary>
public class ToggleGroupEvent : SceneEvent<ToggleGroup?>;

public class LoadSceneEvent : SceneEvent<Scene, LoadMode>;

public class UnloadSceneEvent : SceneEvent<Scene>;

public class DromelSystemLanguageEvent : SceneEvent<DromelSystemLanguage>;

/// <summary>
/// Has the argument of DictionaryEvent, whose values may be null, without being interchangeable
/// with it.
/// </summary>
public class RequestEvent : SceneEvent<Dictionary<string, object?>>;

public class PushDataEvent : SceneEvent<string, int>;

public class StringDataEvent : SceneEvent<string, string>;

/// <summary>
/// Has the arguments of StringDoubleEvent, the string first, as a type of its own.
/// </summary>
public class SlotDisconnectSetEvent : SceneEvent<string, double>;
