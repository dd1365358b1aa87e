Console.WriteLine("Zelk Slots");
