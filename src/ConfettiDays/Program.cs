Console.WriteLine("Confetti Days");
