public static class PhoneNumber
{
    /// <summary>The number as the servers want it: the country's prefix, and the rest without its leading zero.</summary>
    public static string Join(string prefix, string number) => prefix + WithoutZero(number);

    public static string WithoutZero(string number) => number.StartsWith('0') ? number[1..] : number;
}
